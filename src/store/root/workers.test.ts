import { configureStore, createAction, Tuple, type UnknownAction } from '@reduxjs/toolkit';
import createSagaMiddleware from 'redux-saga';
import { delay, put } from 'typed-redux-saga';
import { logOrvelError } from '@/errors/actions';
import { ofType, takeEvery, takeLatest } from '@/store/watch';
import { createLateWorkers } from './lateWorkers';
import { superviseAll } from './supervise';

const work = createAction<string>('WORK');
const done = createAction<string>('DONE');

/** A store that only writes down what reaches its reducer. */
function createScene() {
  const reduced: UnknownAction[] = [];
  const frameWorkers = createSagaMiddleware();
  const { middleware, start } = createLateWorkers(frameWorkers);
  const { dispatch } = configureStore({
    reducer: (state = 0, action: UnknownAction) => {
      reduced.push(action);
      return state;
    },
    middleware: () => new Tuple(middleware),
  });
  const payloadsOf = (type: string) =>
    reduced.flatMap((action) => (action.type === type ? [action.payload] : []));
  return { dispatch, start, startInFrame: frameWorkers.run, payloadsOf };
}

beforeEach(() => jest.useFakeTimers());
afterEach(() => jest.useRealTimers());

test('workers that arrive late see every action once and in its order, and so do the reducers', () => {
  const { dispatch, start, payloadsOf } = createScene();
  const seen: string[] = [];
  dispatch(work('first'));
  dispatch(work('second'));

  start(function* () {
    yield* takeEvery(work, function* ({ payload }) {
      seen.push(payload);
      yield* put(done(payload));
    });
    yield* takeEvery(done, function* ({ payload }) {
      seen.push(`${payload} done`);
      yield* delay(0);
    });
    yield* put(work('own'));
  });
  dispatch(work('last'));

  expect(seen).toEqual(['first', 'second', 'own', 'last'].flatMap((name) => [name, `${name} done`]));
  expect(payloadsOf(work.type)).toEqual(['first', 'second', 'own', 'last']);
  expect(payloadsOf(done.type)).toEqual(['first', 'second', 'own', 'last']);
});

test("the frame's workers and the late ones hear an action before each other's answers to it", () => {
  const { dispatch, start, startInFrame } = createScene();
  const heard = { frame: [] as unknown[], late: [] as unknown[] };
  const answering = (name: keyof typeof heard) =>
    function* () {
      yield* takeEvery(ofType(work.type, done.type), function* (action: UnknownAction) {
        heard[name].push(action.payload);
        if (work.match(action)) yield* put(done(name));
      });
    };
  startInFrame(answering('frame'));
  start(answering('late'));

  dispatch(work('asked'));

  const inOrder = ['asked', 'frame', 'late'];
  expect(heard).toEqual({ frame: inOrder, late: inOrder });
});

describe('a failure', () => {
  function* workSaga({ payload }: ReturnType<typeof work>) {
    if (payload === 'secret') throw new Error('too hard');
    yield* delay(100);
    yield* put(done(payload));
  }

  test.each([
    ['takeEvery', takeEvery, ['running', 'next']],
    ['takeLatest', takeLatest, ['next']],
  ])('under %s costs only its own run, however often it happens', async (_, watch, finished) => {
    const { dispatch, start, payloadsOf } = createScene();
    start(function* () {
      yield* watch(work, workSaga);
    });

    for (const payload of ['running', 'secret', 'secret', 'secret', 'next']) dispatch(work(payload));
    await jest.advanceTimersByTimeAsync(100);

    expect(payloadsOf(done.type)).toEqual(finished);
    const report = expect.objectContaining({ message: 'workSaga at WORK: too hard', skipLogging: false });
    expect(payloadsOf(logOrvelError.type)).toEqual([report, report, report]);
  });

  test('of a feature as a whole is reported by name, and the feature starts again', async () => {
    const { dispatch, start, payloadsOf } = createScene();
    let starts = 0;
    function* shakySaga() {
      starts += 1;
      if (starts === 1) throw new Error('not yet');
      yield* takeEvery(work, workSaga);
    }
    start(() => superviseAll({ shakySaga }));
    await jest.advanceTimersByTimeAsync(0);
    dispatch(work('after'));
    await jest.advanceTimersByTimeAsync(100);

    expect(payloadsOf(logOrvelError.type)).toMatchObject([{ message: 'shakySaga: not yet' }]);
    expect(payloadsOf(done.type)).toEqual(['after']);
  });
});
