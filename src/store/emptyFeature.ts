import { delay } from 'typed-redux-saga';

/** The slice of a feature that is still to come: it keeps its initial value. */
export const emptyReducer =
  <State>(initialState: State) =>
  (state: State = initialState): State =>
    state;

/** The worker of a feature that is still to come. */
export function* emptyWorker() {
  yield* delay(0);
}
