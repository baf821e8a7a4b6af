import type { Action } from '@reduxjs/toolkit';
import { put, type SagaGenerator } from 'typed-redux-saga';
import { getProfileAPITimeout } from '@/config/settings';
import { alert } from '@/designSystem/overlays/alert';
import { whileLoading } from '@/designSystem/overlays/loading/whileLoading';
import { logOrvelError } from '@/errors/actions';
import { ErrorCategories, type ErrorType } from '@/errors/codes';
import { OrvelError } from '@/errors/OrvelError';
import { MyOrvelTextErrorHandler } from '@/errors/texts';
import { toOrvelError } from '@/errors/toOrvelError';
import { type TextKey, translate } from '@/i18n/translate';
import { type HapticEvent, triggerHaptic } from '@/services/haptics';
import type { Limit } from '@/store/inTime';

type Form = {
  type: ErrorType;
  /** Null is a customer's call that had no token: the traveller has been told why. */
  ask: (limit: Limit) => SagaGenerator<{ success: boolean } | null>;
  /** Put in this order. The last leads to the screen that confirms it. */
  success: Action[];
  /** Gets the failure as the app's own error, and as it was caught. */
  failure: (error: OrvelError, caught: unknown) => Action;
  /** What the traveller reads when the service names no cause. */
  failureText: TextKey;
  /** What some forms do ahead of the failure when the service says no, or nothing in time. */
  notDone?: { text?: TextKey; failure?: (isLate: boolean) => Action };
  haptics?: { success: HapticEvent; failure: HapticEvent };
};

export const missingToken = (type: ErrorType) =>
  new OrvelError(type, { category: ErrorCategories.FAILED_AUTHENTICATION });

function* handleNotDone({ notDone }: Form, isLate: boolean) {
  if (notDone?.text) alert(translate(notDone.text));
  if (notDone?.failure) yield* put(notDone.failure(isLate));
}

function* fail(form: Form, caught: unknown) {
  const error = toOrvelError(caught, form.type, ErrorCategories.UNKNOWN);
  if (error.category === ErrorCategories.TIME_OUT) yield* handleNotDone(form, true);
  alert(MyOrvelTextErrorHandler(error) ?? translate(form.failureText));
  if (form.haptics) triggerHaptic(form.haptics.failure);
  yield* put(form.failure(error, caught));
  yield* put(logOrvelError(error));
}

/** The course of every account form. Whatever happens, it ends in the form's success or in its failure. */
export function* submitForm(form: Form) {
  const { type, haptics } = form;
  try {
    const outcome = yield* whileLoading(form.ask({ type, timeoutMs: getProfileAPITimeout() }));
    if (!outcome) return yield* put(form.failure(missingToken(type), null));
    if (!outcome.success) {
      yield* handleNotDone(form, false);
      throw new OrvelError(type, { category: ErrorCategories.UNKNOWN });
    }
    if (haptics) triggerHaptic(haptics.success);
    for (const action of form.success) yield* put(action);
  } catch (caught) {
    yield* fail(form, caught);
  }
}
