import { ErrorScreen, NoDataAvailable, Spinner } from '@/designSystem';
import { translate } from '@/i18n/translate';
import { useAppDispatch, useAppSelector } from '@/store/hooks';
import { stationFetch } from '../state/actions';
import { whyNoStations } from '../state/selectors';

/** Stands where stations would. That there are none is said only when the list is known. */
export function NoStations() {
  const dispatch = useAppDispatch();
  const reason = useAppSelector(whyNoStations);
  if (reason === 'loading') return <Spinner />;
  if (reason === null) return <NoDataAvailable text={translate('stations.sections.noResults')} />;
  return (
    <ErrorScreen
      message={translate('stations.errors.stationDetailFetch')}
      showRefetchButton
      onPress={() => dispatch(stationFetch())}
    />
  );
}
