import { createSelector } from '@reduxjs/toolkit';
import type { RootState } from '@/store/state';
import { getActiveState, type Route } from './router';
import type { RouteName } from './routes';

export const getRouterReducer = (state: RootState) => state.nav;
export const getCustomRouterReducer = (state: RootState) => state.customRouter;

export const getActiveRoute = createSelector(getRouterReducer, getActiveState);

/** The name of the route recorded last; null until the first reported move. */
export const getPreviousRoute = (state: RootState) => getCustomRouterReducer(state).data?.routeName ?? null;

const allOf = (route: Route): Route[] => [route, ...(route.routes ?? []).flatMap(allOf)];

/** A route that is anywhere among the open ones, be it under others or in another tab. */
export const getOpenRoute = (state: RootState, routeName: RouteName) =>
  allOf(getRouterReducer(state)).find((route) => route.routeName === routeName);

export const isRouteOpen = (state: RootState, routeName: RouteName) =>
  Boolean(getOpenRoute(state, routeName));
