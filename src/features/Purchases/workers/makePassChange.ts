import { isAnyOf } from '@reduxjs/toolkit';
import { call, delay, put, type SagaGenerator, select, spawn, take } from 'typed-redux-saga';
import { alert } from '@/designSystem/overlays/alert';
import { toast } from '@/designSystem/overlays/toast';
import { ErrorCategories, type ErrorType } from '@/errors/codes';
import { isUnanswered } from '@/errors/isUnanswered';
import { OrvelError } from '@/errors/OrvelError';
import { toOrvelError } from '@/errors/toOrvelError';
import { tookTooLongText } from '@/features/RoutePlanner/rules/searchFailure';
import type { PassChange, Receivable } from '@/features/Sales/records/orders';
import { translate } from '@/i18n/translate';
import { saveIfLasting } from '@/store/saveNow';
import { isMade, isRepeated, LONGEST_WAY_MS, type Wish } from '../rules/passChanges';
import {
  fetchReceivables,
  fetchReceivablesForOrderSuccess,
  setPassChange,
  setReceivables,
  settlePassChange,
  syncReceivablesInBackground,
  syncReceivablesSuccess,
} from '../state/purchases/actions';
import { getPassChanges, getReceivablesById, isActivating } from '../state/purchases/selectors';
import { needsLogin, sendToSales } from './askSales';
import { fetchReceivablesSaga } from './receivables';

/*
 * A ride or a day is activated or cancelled once, although the answer is lost, late, or a refusal: a browser repeats
 * a request whose connection broke, and the service may refuse the second. Whoever heard only of a failure would try
 * again, and spend another ride. So the service's list is looked at after each failure, and again before the next
 * attempt, and none is repeated before its answer or that list has settled it.
 */

type Errand<Data> = {
  type: ErrorType;
  wish: Wish;
  /** The pass as the traveller saw it when they chose: what it had by then is no news to them. */
  seen?: Receivable;
  ask: Parameters<typeof sendToSales<Data>>[0];
  store: (data: Data) => SagaGenerator<void>;
  /** Tells that the change is made after all, when the traveller takes it for failed. */
  tellLate?: () => SagaGenerator<void>;
};

/** What to tell the traveller when nobody knows whether it has failed. */
export const getTextIfUnanswered = (error: OrvelError): string | undefined =>
  isUnanswered(error) ? translate(tookTooLongText) : undefined;

/** Until then a screen reader names the screen below the form, and would say nothing else. */
const SCREEN_CHANGE_MS = 600;
/** It may be busy with that screen for longer, and then look for the text. */
const ACTIVATED_MS = 7000;

export function* tellActivated() {
  yield* delay(SCREEN_CHANGE_MS);
  const text = translate('purchases.passActivation.successfulActivation');
  yield* call(toast.show, text, { duration: ACTIVATED_MS });
}

const fetchUnseen = () => fetchReceivables({ isInBackground: true });

/** As it stands now: a part of it may have been refused since. */
function* selectChange({ sentAt }: PassChange) {
  return (yield* select(getPassChanges)).find((change) => change.sentAt === sentAt);
}

function* isDone(sent: PassChange) {
  const change = yield* selectChange(sent);
  return change !== undefined && isMade(change, Object.values(yield* select(getReceivablesById)));
}

/** A form that stayed open for those who are left out would spend the others' rides once more. */
function* tell(sent: PassChange) {
  const change = yield* selectChange(sent);
  if (!change) return;
  yield* put(setPassChange({ ...change, isTold: true }));
  const names = change.refused?.map(({ firstname, lastname }) => `${firstname} ${lastname}`).join(', ');
  if (names) alert(translate('purchases.passActivation.refusedFor', { names }));
}

type Attempt = Pick<Errand<unknown>, 'type' | 'wish' | 'seen'>;

/** The earlier attempts whose outcome the traveller does not know. */
function* selectUntold({ wish, seen }: Attempt) {
  return (yield* select(getPassChanges)).filter(
    (change) =>
      !change.isTold && change.receivableId === wish.receivableId && !(seen && isMade(change, [seen])),
  );
}

/** Whether one of them has succeeded. */
function* findNews(attempt: Attempt) {
  if ((yield* selectUntold(attempt)).length === 0) return false;
  yield* fetchReceivablesSaga(fetchUnseen());
  for (const change of yield* selectUntold(attempt)) {
    if (yield* isDone(change)) {
      yield* tell(change);
      return true;
    }
    if (isRepeated(change, attempt.wish)) {
      const category = ErrorCategories.TIME_OUT;
      throw new OrvelError(attempt.type, { category, message: 'An earlier attempt is unsettled' });
    }
  }
  return false;
}

function* send<Data>({ type, ask, store }: Errand<Data>, change: PassChange) {
  yield* put(setPassChange(change));
  yield* saveIfLasting();
  try {
    return yield* sendToSales(ask, {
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

/** Answers why the change is not made, as far as anybody knows. */
function* settle<Data>(
  errand: Errand<Data>,
  change: PassChange,
  answerInTime: (timeoutMs?: number) => SagaGenerator<Data>,
  isLate = false,
): SagaGenerator<OrvelError | undefined> {
  try {
    yield* answerInTime(isLate ? LONGEST_WAY_MS : undefined);
    yield* put(fetchUnseen());
    return undefined;
  } catch (failure) {
    const error = toOrvelError(failure, errand.type);
    // The answer may still be on its way.
    if (error.category === ErrorCategories.TIME_OUT && !isLate)
      yield* spawn(settle<Data>, errand, change, answerInTime, true);
    // A list that comes starts the watching by itself.
    if (!needsLogin(error) && !(yield* fetchReceivablesSaga(fetchUnseen())))
      yield* put(syncReceivablesInBackground());
    if (!isUnanswered(error)) yield* put(settlePassChange(change));
    return (yield* isDone(change)) ? undefined : error;
  }
}

const bringsNews = isAnyOf(
  setReceivables,
  syncReceivablesSuccess,
  fetchReceivablesForOrderSuccess,
  settlePassChange,
);

/** A late answer or a later list may tell that it was made. While the next attempt is under way, that one looks. */
function* awaitNews(sent: PassChange, tellLate: () => SagaGenerator<void>) {
  while (true) {
    yield* take(bringsNews);
    const change = yield* selectChange(sent);
    if (!change || change.isTold) return;
    if ((yield* select(isActivating)) || !(yield* isDone(change))) continue;
    yield* tell(change);
    yield* tellLate();
    return;
  }
}

/** Throws what keeps the change from being made. Of an earlier attempt that is found, nothing is sent again. */
export function* makePassChange<Data>(errand: Errand<Data>) {
  if (yield* findNews(errand)) return;
  const { passTickets = [] } = (yield* select(getReceivablesById))[errand.wish.receivableId] ?? {};
  const change = { ...errand.wish, sentAt: Date.now(), ticketsBefore: passTickets.map(({ id }) => id) };
  const failure = yield* settle(errand, change, yield* send(errand, change));
  if (failure) {
    if (errand.tellLate) yield* spawn(awaitNews, change, errand.tellLate);
    throw failure;
  }
  yield* tell(change);
}
