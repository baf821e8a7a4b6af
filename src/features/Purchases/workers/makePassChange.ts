import { isAnyOf } from '@reduxjs/toolkit';
import { put, type SagaGenerator, select, spawn, take } from 'typed-redux-saga';
import { getTicketingRequestTimeout } from '@/config/settings';
import { alert } from '@/designSystem/overlays/alert';
import { ErrorCategories, type ErrorType } from '@/errors/codes';
import { isUnanswered } from '@/errors/isUnanswered';
import { OrvelError } from '@/errors/OrvelError';
import { toOrvelError } from '@/errors/toOrvelError';
import type { PassChange, Receivable } from '@/features/Sales/records/orders';
import { translate } from '@/i18n/translate';
import { saveIfLasting } from '@/store/saveNow';
import {
  compareWithMade,
  isMade,
  isRepeated,
  LONGEST_WAY_MS,
  type NewPassChange,
  nameRiders,
  type Outcome,
} from '../rules/passChanges';
import {
  fetchReceivables,
  fetchReceivablesForOrder,
  fetchReceivablesForOrderSuccess,
  setPassChange,
  setReceivables,
  settlePassChange,
  syncReceivablesInBackground,
  syncReceivablesSuccess,
} from '../state/purchases/actions';
import { getPassChanges, getReceivablesById, isActivating } from '../state/purchases/selectors';
import { needsLogin, sendToSales } from './askSales';
import { fetchReceivablesForOrderSaga, fetchReceivablesSaga } from './receivables';

/*
 * A ride or a day is activated or cancelled once, although the answer is lost, late, or a refusal: a browser repeats
 * a request whose connection broke, and the service may refuse the second. Whoever heard only of a failure would try
 * again, and spend another ride. So the service's list is looked at after each failure, and again before the next
 * change, and none is repeated before its answer or that list has settled it.
 */

type Options<Data> = {
  type: ErrorType;
  /** The pass as the traveller saw it when they chose: what it had by then is no news to them. */
  seen?: Receivable;
  /** Asked last, before it is sent. After a no, nothing is. */
  confirm?: () => SagaGenerator<boolean>;
  send: Parameters<typeof sendToSales<Data>>[0];
  store: (data: Data) => SagaGenerator<void>;
  /** For a change that is made after all, when the traveller takes it for failed. */
  showLateSuccess?: (riders: string) => SagaGenerator<void>;
  /** What the traveller chose, in their words. A cancellation has none. */
  journey?: string;
};

const fetchUnseen = () => fetchReceivables({ isInBackground: true });

/** The traveller waits for this list, and so it gets no longer than any other question. */
const lookAtTickets = () => fetchReceivablesSaga(fetchUnseen(), getTicketingRequestTimeout());

/** As it stands now: a part of it may have been refused since. */
function* selectChange({ sentAt }: PassChange) {
  return (yield* select(getPassChanges)).find((change) => change.sentAt === sentAt);
}

function* isMadeByNow(sent: PassChange) {
  const change = yield* selectChange(sent);
  return change !== undefined && isMade(change, Object.values(yield* select(getReceivablesById)));
}

/** Names those who have no ride, while others have one of the same journey. */
const alertNoneFor = (names: string) => alert(translate('purchases.passActivation.refusedFor', { names }));

/** Says that an earlier journey was activated, and not the one that is chosen now. */
const alertNotYet = (journey?: string) =>
  alert(translate('purchases.passActivation.notYetActivated', { journey }));

/**
 * The traveller knows of the change from now on. An alert names those who were refused, since a form that stayed open
 * for them would spend the others' rides once more.
 */
function* conclude(sent: PassChange) {
  const change = yield* selectChange(sent);
  if (!change) return;
  yield* put(setPassChange({ ...change, isTold: true }));
  const names = nameRiders(change.refused ?? [], change.rides);
  if (names) alertNoneFor(names);
}

/**
 * The earlier changes of that pass whose outcome the traveller does not know. What was told in passing counts, too, when
 * it is repeated from a form that was opened before.
 */
function* selectEarlier(next: NewPassChange, seen?: Receivable) {
  return (yield* select(getPassChanges)).filter(
    (change) =>
      change.receivableId === next.receivableId &&
      !(seen && isMade(change, [seen])) &&
      (!change.isTold || (seen && isRepeated(change, next))),
  );
}

/** Those of them that are made. Throws as long as another may be that would be repeated. */
function* findEarlier(next: NewPassChange, { type, seen }: Pick<Options<unknown>, 'type' | 'seen'>) {
  if ((yield* selectEarlier(next, seen)).length === 0) return [];
  yield* lookAtTickets();
  const made: PassChange[] = [];
  for (const change of yield* selectEarlier(next, seen)) {
    if (yield* isMadeByNow(change)) made.push(change);
    else if (!change.isTold && isRepeated(change, next)) {
      const category = ErrorCategories.TIME_OUT;
      throw new OrvelError(type, { category, message: 'An earlier attempt is unsettled' });
    }
  }
  return made;
}

/** Tells of the earlier changes, and of what they leave of the rides that are chosen now. */
function* tellEarlier(made: readonly PassChange[], next: NewPassChange, journey?: string) {
  for (const change of made) yield* conclude(change);
  const { outcome, namesWithoutRide, isAnotherJourney } = compareWithMade(made, next);
  if (namesWithoutRide) alertNoneFor(namesWithoutRide);
  if (isAnotherJourney) alertNotYet(journey);
  return outcome;
}

/** Sends the change, and returns the step that waits for the service's answer. */
function* sendChange<Data>(change: PassChange, { type, send, store }: Options<Data>) {
  yield* put(setPassChange(change));
  yield* saveIfLasting();
  try {
    return yield* sendToSales(send, {
      type,
      ifLate: 'Timeout error',
      ifEmpty: 'No data object found in response',
      showLoginNeededAlert: true,
      skipLogging: false,
      store,
    });
  } catch (failure) {
    yield* put(settlePassChange(change));
    throw failure;
  }
}

/** The answer may leave out a new ticket's code. Its order tells that: the list would hold it up on a slow line. */
function* fetchNews({ orderId, rides }: PassChange) {
  if (rides.length > 0)
    yield* fetchReceivablesForOrderSaga(fetchReceivablesForOrder({ orderId, isInBackground: true }));
  // A list that comes starts the watching by itself.
  if (!(yield* fetchReceivablesSaga(fetchUnseen()))) yield* put(syncReceivablesInBackground());
}

type AnswerInTime = (timeoutMs?: number) => SagaGenerator<unknown>;

/** After a failure, the list says what there is of the change. */
function* lookAtList(change: PassChange, error: OrvelError) {
  // A list that comes starts the watching by itself.
  if (!needsLogin(error) && !(yield* lookAtTickets())) yield* put(syncReceivablesInBackground());
  if (!isUnanswered(error)) yield* put(settlePassChange(change));
}

function* takeLateAnswer(change: PassChange, type: ErrorType, answerInTime: AnswerInTime) {
  try {
    yield* answerInTime(LONGEST_WAY_MS);
    yield* fetchNews(change);
  } catch (failure) {
    yield* lookAtList(change, toOrvelError(failure, type));
  }
}

const bringsNews = isAnyOf(
  setReceivables,
  syncReceivablesSuccess,
  fetchReceivablesForOrderSuccess,
  settlePassChange,
);

/** A late answer or a later list may tell that it was made. While the next change is under way, that one looks. */
function* awaitLateSuccess(sent: PassChange, showLateSuccess: (riders: string) => SagaGenerator<void>) {
  let change: PassChange | undefined;
  do {
    yield* take(bringsNews);
    change = yield* selectChange(sent);
    if (!change || change.isTold) return;
  } while ((yield* select(isActivating)) || !(yield* isMadeByNow(sent)));
  yield* conclude(sent);
  yield* showLateSuccess(nameRiders(change.rides));
}

/** Throws when the change is not made, as far as anybody knows. */
function* takeAnswer<Data>(
  change: PassChange,
  { type, showLateSuccess }: Options<Data>,
  answerInTime: AnswerInTime,
) {
  try {
    yield* answerInTime();
    yield* spawn(fetchNews, change);
  } catch (failure) {
    const error = toOrvelError(failure, type);
    if (error.category === ErrorCategories.TIME_OUT) yield* spawn(takeLateAnswer, change, type, answerInTime);
    yield* lookAtList(change, error);
    if (yield* isMadeByNow(change)) return;
    if (showLateSuccess) yield* spawn(awaitLateSuccess, change, showLateSuccess);
    throw error;
  }
}

/**
 * Throws what keeps the change from being made. When an earlier one is found to be made, or the traveller says no,
 * nothing is sent.
 */
export function* makePassChange<Data>(next: NewPassChange, options: Options<Data>): SagaGenerator<Outcome> {
  const earlier = yield* findEarlier(next, options);
  if (earlier.length > 0) return yield* tellEarlier(earlier, next, options.journey);
  if (options.confirm && !(yield* options.confirm())) return 'notYet';
  const { passTickets = [] } = (yield* select(getReceivablesById))[next.receivableId] ?? {};
  const change = { ...next, sentAt: Date.now(), ticketsBefore: passTickets.map(({ id }) => id) };
  yield* takeAnswer(change, options, yield* sendChange(change, options));
  yield* conclude(change);
  return 'made';
}
