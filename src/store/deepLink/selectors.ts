import type { RootState } from '../rootReducer';

export const getDeepLinkReducer = (state: RootState) => state.deepLink;
export const getExternalDeepLink = (state: RootState) => getDeepLinkReducer(state).externalDeepLink;
export const getInternalDeepLink = (state: RootState) => getDeepLinkReducer(state).internalDeepLink;
