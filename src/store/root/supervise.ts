import { all, call, delay } from 'typed-redux-saga';
import { reportFailure } from '@/store/watch';

type Worker = () => Generator;

const firstPauseMs = 1000;
const longestPauseMs = 60_000;

/**
 * The last net. A run that an action started fails by itself (see watch.ts); should a feature's worker fail as
 * a whole, it starts again: at once the first time, after ever longer pauses while it keeps failing.
 */
function* supervise(name: string, worker: Worker) {
  let pauseMs = 0;
  for (;;) {
    const startedAt = Date.now();
    try {
      yield* call(worker);
      return;
    } catch (failure) {
      yield* reportFailure(name, failure);
    }
    if (Date.now() - startedAt > longestPauseMs) pauseMs = 0;
    yield* delay(pauseMs);
    pauseMs = Math.min(Math.max(firstPauseMs, pauseMs * 2), longestPauseMs);
  }
}

/** Starts workers side by side; one that fails does not take the others with it. */
export function* superviseAll(workers: Readonly<Record<string, Worker>>) {
  yield* all(Object.entries(workers).map(([name, worker]) => call(supervise, name, worker)));
}
