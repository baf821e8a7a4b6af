import type { Middleware } from 'redux';
import createSagaMiddleware, { type SagaMiddleware } from 'redux-saga';
import { call } from 'typed-redux-saga';

/**
 * Runs workers whose code arrives after the store has begun its work. Until then each action reaches the
 * reducers as usual and is kept; the workers get the kept ones first, once each and in their order.
 * The middleware serves the frame's workers too.
 */
export function createLateWorkers(frameWorkers: SagaMiddleware, context?: object) {
  const workers = createSagaMiddleware({ context });
  let kept: unknown[] | undefined = [];
  let handOver: (action: unknown) => unknown;

  const middleware: Middleware = (store) => (next) => {
    const toFrame = frameWorkers(store)(() => {});
    handOver = workers(store)(() => {});

    function* tellAll(action: unknown) {
      yield* call(() => {
        toFrame(action);
        if (kept) kept.push(action);
        else handOver(action);
      });
    }

    return (action) => {
      const result = next(action);
      // As a run, during whose first step all puts wait: no worker hears an answer before the action itself.
      workers.run(tellAll, action);
      return result;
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
