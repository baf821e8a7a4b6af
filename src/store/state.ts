import type { Store } from 'redux';

/**
 * Everything the app knows. The root reducer fills in the slices, so that selectors have the type without
 * importing what puts the features together.
 */
// biome-ignore lint/suspicious/noEmptyInterface: extended by the root reducer
export interface RootState {}

export type AppStore = Store<RootState>;
