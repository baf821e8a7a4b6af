import { type TextKey, translate } from '@/i18n/translate';
import { ErrorCategories, type ErrorType } from './codes';
import { OrvelError } from './OrvelError';

/** What the journey planner's client gives for an answer that is an error, or that never came. */
export type PlannerError = { status?: number; message?: string; code?: string };

const unspecified: TextKey = 'global.errors.undefined';
const textOfPlannerCode = new Map<string | undefined, TextKey>([
  ['SVC_LOC', 'routeplanner.errors.loc_not_found'],
  ['SVC_LOC_EQUAL', 'routeplanner.errors.loc_equal'],
  ['SVC_LOC_NEAR', 'routeplanner.errors.loc_near'],
  ['SVC_NO_RESULT', 'routeplanner.errors.loc_no_result'],
]);

/** Throws the journey planner's error as the app's own. */
export function NevoNetworkErrorHandler(type: ErrorType, error?: PlannerError | null): never {
  const { code, message, status } = error ?? {};
  if (!code && !message) {
    const text = translate(unspecified);
    throw new OrvelError(type, {
      category: ErrorCategories.NETWORK_ERROR,
      message: text,
      httpStatusCode: status,
      messageKey: unspecified,
    });
  }
  const messageKey = textOfPlannerCode.get(code) ?? unspecified;
  const isUnreachable = !code && status === 503;
  throw new OrvelError(type, {
    category: isUnreachable ? ErrorCategories.NETWORK_ERROR : ErrorCategories.INPUT_ERROR,
    message,
    httpStatusCode: status,
    messageKey,
    serviceCode: code,
  });
}

/** For the planner both ends are one place, as they are for whoever has arrived. */
export const isThere = ({ serviceCode }: OrvelError): boolean =>
  serviceCode === 'SVC_LOC_EQUAL' || serviceCode === 'SVC_LOC_NEAR';

/** The planner has understood the question and says no. An outage or a wrong key says nothing about it. */
export const isRefusedByPlanner = ({ httpStatusCode, serviceCode }: OrvelError): boolean =>
  httpStatusCode >= 400 && httpStatusCode < 500 && Boolean(serviceCode?.startsWith('SVC_'));
