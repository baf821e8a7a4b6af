import type { RootState } from '../state';

export const getDeepLinkReducer = (state: RootState) => state.deepLink;
export const getExternalDeepLink = (state: RootState) => getDeepLinkReducer(state).externalDeepLink;
export const getInternalDeepLink = (state: RootState) => getDeepLinkReducer(state).internalDeepLink;
