import { ErrorCategories, ErrorTypes } from '@/errors/codes';
import { OrvelError } from '@/errors/OrvelError';
import { type TextKey, translate } from '@/i18n/translate';

const noTripsText: TextKey = 'routeplanner.errors.noDataTripError';
export const tookTooLongText: TextKey = 'routeplanner.errors.timeout';
export const noPositionText: TextKey = 'routeplanner.currentLocationError.text';
const noResultText: TextKey = 'routeplanner.errors.loc_no_result';
const unexpectedText: TextKey = 'global.errors.undefined';
const passingTexts: string[] = [unexpectedText, tookTooLongText, noPositionText];

export const noTripsFound = () =>
  new OrvelError(ErrorTypes.RP_FETCH_TRIPS_ERROR, {
    category: ErrorCategories.UNKNOWN,
    messageKey: noTripsText,
  });

/** The planner has looked and found nothing, so other options may help. No other failure says that. */
export const foundNothing = ({ messageKey }: OrvelError): boolean =>
  messageKey === noTripsText || messageKey === noResultText;

/** An outage has the same status, and says nothing about the travel options. */
export const mayBeTooStrict = (error: OrvelError): boolean =>
  error.httpStatusCode >= 500 && foundNothing(error);

export const getErrorText = ({ messageKey }: OrvelError): string =>
  translate(messageKey ?? unexpectedText, { defaults: [{ scope: unexpectedText }] });

/** Asking again may help: the planner or the phone was slow or out of order, and nothing is wrong with the question. */
export const mayPass = ({ messageKey }: OrvelError): boolean =>
  !messageKey || passingTexts.includes(messageKey);
