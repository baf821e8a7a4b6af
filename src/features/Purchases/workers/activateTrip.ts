import { put, type SagaGenerator, select } from 'typed-redux-saga';
import { getTicketingRequestTimeout } from '@/config/settings';
import { whileLoading } from '@/designSystem/overlays/loading/whileLoading';
import { ErrorTypes } from '@/errors/codes';
import { OrvelError } from '@/errors/OrvelError';
import { toOrvelError } from '@/errors/toOrvelError';
import { refusalIn } from '@/features/BuyTicket/api/activationApi';
import { salesApi } from '@/features/BuyTicket/api/salesApi';
import { askAsCustomer } from '@/features/MyOrvel/workers/askAsCustomer';
import { getCurrentLanguage } from '@/store/app/selectors';
import { toDateString } from '@/utils/dates/format';
import type { Activation, Receivable } from '../records';
import { activateTripReducer, getTicketsOfDay } from '../rules/activation';
import { withActivated } from '../rules/receivables';
import * as actions from '../state/purchases/actions';
import { getReceivables, getReceivablesById, getUnansweredActivation } from '../state/purchases/selectors';
import { notSignedIn } from './askSales';
import { fetchReceivablesSaga } from './receivables';

const type = ErrorTypes.SALES_ACTIVATE_TRIP;

type ActivationResult =
  | { success: true; data: Receivable[] }
  /** Only a `refusal`, in words for the traveller, is certain: without one the answer may have been lost. */
  | { success: false; error: unknown; refusal?: string };

/** Null when there is no login: nothing was sent then. */
type Result = ActivationResult | null;

const failed = (error: unknown, refusal?: string): ActivationResult => ({ success: false, error, refusal });

function* ask(activation: Activation): SagaGenerator<Result> {
  const { pass, tripsOnPass, departureLocation, destinationLocation, departureDate } = activation;
  const [from, to] = [departureLocation?.id, destinationLocation?.id];
  const language = yield* select(getCurrentLanguage);
  try {
    const result = yield* askAsCustomer(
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
    if (!result || result.success) return result;
    const message = 'No data object found in response for activate trip';
    return failed(new OrvelError(type, { message }), refusalIn(language, result.errors));
  } catch (error) {
    return failed(error);
  }
}

const fetchUnseen = () => actions.fetchReceivables({ isInBackground: true });

/** Whose ride it is may change from one attempt to the next. */
const rideOf = ({ pass, departureDate, departureLocation, destinationLocation }: Activation) =>
  [pass.id, toDateString(departureDate), departureLocation?.id, destinationLocation?.id].join(' ');

const countTickets = (pass: Receivable | undefined, { departureDate }: Activation) =>
  getTicketsOfDay(pass, toDateString(departureDate)).length;

function* selectPass({ pass }: Activation) {
  return (yield* select(getReceivablesById))[pass.id];
}

/** The tickets of an attempt without an answer: neither the app nor the traveller had seen them before. */
function* findIssued(activation: Activation, ticketsBefore: number) {
  const pass = yield* selectPass(activation);
  const seen = Math.max(ticketsBefore, countTickets(activation.pass, activation));
  const isIssued = countTickets(pass, activation) - seen >= activation.tripsOnPass.length;
  return pass && isIssued ? ({ success: true, data: [pass] } satisfies Result) : undefined;
}

/**
 * Whoever heard only of a failure would try again, and spend as many rides again. So the service's list is looked at
 * after an attempt without an answer, and again before the next one: it can lag behind, and the app be killed.
 */
function* activate(activation: Activation) {
  const ride = rideOf(activation);
  const earlier = yield* select(getUnansweredActivation);
  const isListed = earlier && (yield* fetchReceivablesSaga(fetchUnseen()));
  if (earlier?.ride === ride) {
    const issued = yield* findIssued(activation, earlier.ticketsBefore);
    if (issued) return issued;
    if (!isListed) return failed(new Error('An earlier attempt is unsettled'));
  }

  const ticketsBefore = countTickets(yield* selectPass(activation), activation);
  yield* put(actions.setUnansweredActivation({ ride, ticketsBefore }));
  const result = yield* ask(activation);
  if (!result || result.success || result.refusal) return result;
  yield* fetchReceivablesSaga(fetchUnseen());
  return (yield* findIssued(activation, ticketsBefore)) ?? result;
}

/** One at a time, for the form and for the panel alike. */
export function* activateTripSaga({ payload }: ReturnType<typeof actions.activateTrip>) {
  const { onSuccess, onError, ...activation } = payload;
  yield* put(actions.activateTripPending());
  const result: Result = yield* whileLoading(activate(activation));
  if (!result || result.success || result.refusal) yield* put(actions.setUnansweredActivation(null));

  if (result?.success) {
    const receivables = withActivated(yield* select(getReceivables), result.data, Date.now());
    yield* put(actions.setReceivables({ receivables }));
    yield* put(actions.activateTripSuccess());
    yield* put(fetchUnseen());
    onSuccess?.(result.data);
  } else {
    const { error, refusal } = result ?? { error: notSignedIn(type) };
    yield* put(actions.activateTripFailure({ error: toOrvelError(error, type) }));
    yield* put(fetchUnseen());
    onError?.(refusal);
  }
}
