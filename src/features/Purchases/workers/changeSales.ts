import { all, call, delay, race, type SagaGenerator } from 'typed-redux-saga';
import { isUnanswered } from '@/errors/isUnanswered';
import { toOrvelError } from '@/errors/toOrvelError';
import { sendToSales } from './askSales';

export const LATEST_ANSWER_MS = 30_000;
const PAUSE_MS = 3000;

/**
 * Sends a change once, and answers what it has come to. When there is no answer in time, a late one counts for half a
 * minute, and so does what `look` finds at the service meanwhile. All else is thrown: a refusal at once.
 * `look` hears whether the connection broke, so that no answer can come any more.
 */
export function* changeSales<Data extends object>(
  look: (isBroken: boolean) => SagaGenerator<Data | undefined>,
  ...[ask, question]: Parameters<typeof sendToSales<Data>>
) {
  const answerInTime = yield* sendToSales(ask, question);
  let isBroken = false;

  /** Nothing as long as nobody has answered. */
  function* listen(timeoutMs?: number): SagaGenerator<Data | undefined> {
    try {
      return yield* answerInTime(timeoutMs);
    } catch (failure) {
      const error = toOrvelError(failure, question.type);
      if (!isUnanswered(error)) throw failure;
      // An answer has a status, and so has a time-out.
      isBroken = error.httpStatusCode === 0;
      return undefined;
    }
  }

  function* settle() {
    let data = yield* listen();
    while (!data) {
      try {
        data = yield* look(isBroken);
      } catch {
        // Looked for again, as after a look in vain.
      }
      if (data) break;
      const { answer } = yield* all({ answer: call(listen, PAUSE_MS), pause: delay(PAUSE_MS) });
      data = answer;
    }
    return data;
  }

  const { data } = yield* race({ data: call(settle), isOver: delay(LATEST_ANSWER_MS) });
  return data ?? (yield* answerInTime(0));
}
