/** For a slice's reducer: makes the cases that only set fields. */
export const setterOf =
  <State>() =>
  (fields: Partial<State>) =>
  (state: State): State => ({ ...state, ...fields });
