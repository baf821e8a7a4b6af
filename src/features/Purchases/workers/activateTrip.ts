import { put, select } from 'typed-redux-saga';
import { getTicketingRequestTimeout } from '@/config/settings';
import { whileLoading } from '@/designSystem/overlays/loading/whileLoading';
import { ErrorTypes } from '@/errors/codes';
import { toOrvelError } from '@/errors/toOrvelError';
import type { ActivationResult } from '@/features/BuyTicket/api/activationApi';
import { salesApi } from '@/features/BuyTicket/api/salesApi';
import { askAsCustomer } from '@/features/MyOrvel/workers/askAsCustomer';
import { getCurrentLanguage } from '@/store/app/selectors';
import { toDateString } from '@/utils/dates/format';
import type { Activation } from '../records';
import { activateTripReducer, getTicketsOfDay } from '../rules/activation';
import { withActivated } from '../rules/receivables';
import * as actions from '../state/purchases/actions';
import { getReceivables, getReceivablesById } from '../state/purchases/selectors';
import { notSignedIn } from './askSales';
import { fetchReceivablesSaga } from './receivables';

const type = ErrorTypes.SALES_ACTIVATE_TRIP;

/** Null when there is no login: an alert has said so. */
type Result = ActivationResult | null;

function* ask(activation: Activation) {
  const { pass, tripsOnPass, departureLocation, destinationLocation, departureDate } = activation;
  const [from, to] = [departureLocation?.id, destinationLocation?.id];
  const language = yield* select(getCurrentLanguage);
  return yield* askAsCustomer(
    ({ user, jwt }) => {
      const variables = activateTripReducer(user, tripsOnPass, pass, from, to, departureDate, language);
      return salesApi.receivables.activateTrip({ variables, jwt });
    },
    {
      type,
      message: 'Timeout error',
      skipLogging: false,
      timeoutMs: getTicketingRequestTimeout(),
      showLoginNeededAlert: true,
    },
  );
}

/** The new tickets stand in the store with the answer. */
function* askAndStore(activation: Activation) {
  try {
    const result: Result = yield* ask(activation);
    if (result?.success) {
      const receivables = withActivated(yield* select(getReceivables), result.data, Date.now());
      yield* put(actions.setReceivables({ receivables }));
    }
    return result;
  } catch (error) {
    return { success: false, error } satisfies Result;
  }
}

const fetchUnseen = () => actions.fetchReceivables({ isInBackground: true });

const attemptOf = ({ pass, departureDate }: Activation) => `${pass.id} ${toDateString(departureDate)}`;

/** Of the attempts that may have been carried out without an answer: how many tickets that day had before. */
const unanswered = new Map<string, number>();

function* countTickets({ pass, departureDate }: Activation) {
  const stored = (yield* select(getReceivablesById))[pass.id];
  return getTicketsOfDay(stored, toDateString(departureDate)).length;
}

/** Whoever heard only of a failure would try again, and spend as many rides again. Nothing if none were spent. */
function* settleUnanswered(activation: Activation, countBefore: number) {
  const attempt = attemptOf(activation);
  unanswered.set(attempt, countBefore);
  const isTold = yield* fetchReceivablesSaga(fetchUnseen());
  if (!isTold)
    return { success: false, error: new Error('An earlier attempt is unsettled') } satisfies Result;
  unanswered.delete(attempt);
  const isActivated = (yield* countTickets(activation)) - countBefore >= activation.tripsOnPass.length;
  const pass = (yield* select(getReceivablesById))[activation.pass.id];
  return pass && isActivated ? ({ success: true, data: [pass] } satisfies Result) : undefined;
}

function* activate(activation: Activation) {
  const earlier = unanswered.get(attemptOf(activation));
  const settled = earlier === undefined ? undefined : yield* settleUnanswered(activation, earlier);
  if (settled) return settled;

  const countBefore = yield* countTickets(activation);
  const result: Result = yield* askAndStore(activation);
  if (!result || result.success || result.refusal) {
    yield* put(fetchUnseen());
    return result;
  }
  const found = yield* settleUnanswered(activation, countBefore);
  return found?.success ? found : result;
}

/** One at a time, for the form and for the panel alike. */
export function* activateTripSaga({ payload }: ReturnType<typeof actions.activateTrip>) {
  const { onSuccess, onError, ...activation } = payload;
  yield* put(actions.activateTripPending());
  const result: Result = yield* whileLoading(activate(activation));
  if (result?.success) {
    yield* put(actions.activateTripSuccess());
    onSuccess?.(result.data);
    return;
  }
  const { error, refusal } = result ?? { error: notSignedIn(type) };
  yield* put(actions.activateTripFailure({ error: toOrvelError(error, type) }));
  if (result) onError?.(refusal);
}
