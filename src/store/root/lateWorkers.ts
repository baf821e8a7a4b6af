import type { Middleware } from 'redux';
import createSagaMiddleware from 'redux-saga';

/**
 * Runs workers whose code arrives after the store has begun its work. Until then each action reaches the
 * reducers as usual and is kept; the workers get the kept ones first, once each and in their order.
 */
export function createLateWorkers(context?: object) {
  const workers = createSagaMiddleware({ context });
  let kept: unknown[] | undefined = [];
  let handOver: (action: unknown) => unknown;

  const middleware: Middleware = (store) => (next) => {
    const toWorkersAfter = workers(store);
    const toReducersAndWorkers = toWorkersAfter(next);
    handOver = toWorkersAfter(() => {});
    return (action) => {
      if (!kept) return toReducersAndWorkers(action);
      kept.push(action);
      return next(action);
    };
  };

  function start(worker: () => Generator): void {
    if (!kept) return;
    workers.run(worker);
    const missed = kept;
    kept = undefined;
    // A copy loses the mark of an action that a worker put, with which it would skip the workers' own queue.
    for (const action of missed) handOver({ ...Object(action) });
  }

  return { middleware, start };
}
