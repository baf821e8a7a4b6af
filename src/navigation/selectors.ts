import { createSelector } from '@reduxjs/toolkit';
import type { RootState } from '@/store/rootReducer';
import { activeRoute } from './router';

export const getRouterReducer = (state: RootState) => state.nav;
export const getCustomRouterReducer = (state: RootState) => state.customRouter;

export const getActiveRoute = createSelector(getRouterReducer, activeRoute);

/** The name of the route recorded last; null until the first reported move. */
export const getPreviousRoute = (state: RootState) => getCustomRouterReducer(state).data?.routeName ?? null;
