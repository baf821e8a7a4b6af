import { call, delay, race, type SagaGenerator, select } from 'typed-redux-saga';
import { AlertPromise } from '@/designSystem/alerts/AlertPromise';
import { ErrorTypes } from '@/errors/codes';
import { OrvelError } from '@/errors/OrvelError';
import type { Activation, Ride } from '@/features/Sales/records/orders';
import { translate } from '@/i18n/translate';
import { toDateString } from '@/utils/dates/format';
import { passChangeFor } from '../rules/activation';
import { showDay } from '../rules/cell/days';
import { hasLightweightActivation } from '../rules/cell/passes';
import { hasUnlimitedRides } from '../rules/filters';
import { nameRiders, ridesTakenSince } from '../rules/passChanges';
import { fetchReceivablesForOrder } from '../state/purchases/actions';
import { getPurchasesReducer, getReceivablesById } from '../state/purchases/selectors';
import { fetchReceivablesForOrderSaga } from './receivables';

/** A ride waits no longer for the tickets of its pass. */
const LOOK_MS = 5000;

/** On a pass for one route, the way back looks the same. */
function askForAnother(taken: readonly Ride[], day: string, amount: number) {
  const activate = translate(`purchases.activateXRide${amount === 1 ? '' : 's'}`, { amount });
  return AlertPromise(
    translate('purchases.passActivation.activateAnother', { names: nameRiders(taken), day: showDay(day) }),
    undefined,
    [
      { text: translate('global.buttons.cancel'), style: 'cancel', value: 'cancel' },
      // So that a second press of Enter says no.
      { text: activate, style: 'destructive', value: 'continue' },
    ],
    { cancelable: true },
  );
}

/**
 * Whether the rides may be sent. One of them may have been activated on another device since the traveller saw the
 * pass: then only they can tell whether they want another.
 */
export function* confirmRides(chosen: Activation): SagaGenerator<boolean> {
  const { pass, departureDate } = chosen;
  if (hasUnlimitedRides(pass)) return true;
  const { orderId, rides } = passChangeFor(chosen);
  const { travellerId } = yield* select(getPurchasesReducer);
  const question = fetchReceivablesForOrder({ orderId, isInBackground: true });
  yield* race([call(fetchReceivablesForOrderSaga, question), delay(LOOK_MS)]);

  const taken = ridesTakenSince(pass, (yield* select(getReceivablesById))[pass.id] ?? pass, rides);
  if (taken.length === 0) return true;
  // Its panel says that the day is used.
  if (hasLightweightActivation(pass)) return false;
  const day = toDateString(departureDate);
  if ((yield* call(askForAnother, taken, day, rides.length)) !== 'continue') return false;
  // The question may have stood there for long. Whoever is signed out by now is told so next.
  const { travellerId: present } = yield* select(getPurchasesReducer);
  if (present && present !== travellerId) return false;
  if (day < toDateString(Date.now()))
    throw new OrvelError(ErrorTypes.SALES_ACTIVATE_TRIP, { message: 'The day has passed' });
  return true;
}
