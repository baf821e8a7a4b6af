import { FailureBoundary, type FailureBoundaryProps } from '@/designSystem/status/FailureBoundary';
import { logOrvelError } from '@/errors/actions';
import { ErrorTypes } from '@/errors/codes';
import { toFault } from '@/errors/toOrvelError';
import { splash } from '@/platform/splash';
import { useAppDispatch } from '@/store/hooks';

type ReportingBoundaryProps = Omit<FailureBoundaryProps, 'onFailure'> & {
  /** What the report calls the part that failed. */
  place: string;
};

/** Stands round each screen, the tab bar and the whole app, and tells the error worker what failed inside. */
export function ReportingBoundary({ place, ...props }: ReportingBoundaryProps) {
  const dispatch = useAppDispatch();
  const onFailure = (failure: unknown) => {
    // The start screen takes the system's picture away, unless it is what failed or was never drawn.
    splash.hide();
    dispatch(logOrvelError(toFault(failure, ErrorTypes.ANALYTICS_ERROR_LOG_ERROR, `Drawing ${place}`)));
  };
  return <FailureBoundary {...props} onFailure={onFailure} />;
}
