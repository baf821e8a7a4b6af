import { call, delay } from 'typed-redux-saga';
import { toast } from '@/designSystem/overlays/toast';
import { isUnanswered } from '@/errors/isUnanswered';
import type { OrvelError } from '@/errors/OrvelError';
import { tookTooLongText } from '@/features/RoutePlanner/rules/searchFailure';
import { translate } from '@/i18n/translate';

/** What to tell the traveller when nobody knows whether it has failed. */
export const getTextIfUnanswered = (error: OrvelError): string | undefined =>
  isUnanswered(error) ? translate(tookTooLongText) : undefined;

/** Until then a screen reader names the screen below the form, and would say nothing else. */
const SCREEN_CHANGE_MS = 600;
/** A screen reader may be busy with that screen for longer, and then look for the text. */
const ACTIVATED_MS = 7000;

/** A ride that was taken for failed is named: by then the traveller may have another in mind. */
export function* showActivatedToast(lateRide?: string) {
  yield* delay(SCREEN_CHANGE_MS);
  const text = lateRide
    ? translate('purchases.passActivation.activatedAfterAll', { ride: lateRide })
    : translate('purchases.passActivation.successfulActivation');
  yield* call(toast.show, text, { duration: ACTIVATED_MS });
}
