import { createReducer, type UnknownAction } from '@reduxjs/toolkit';
import { isRouterAction, navigate, resetPreviousRoute, setPreviousRoute } from '@/navigation/actions';
import { createRouter, type NavigationState, type Route } from '@/navigation/router';
import { AppNavigator } from './navigators/AppNavigator';

const router = createRouter(AppNavigator, {
  startRoute: 'SplashScreen',
  homeRoute: 'App',
  blockingRoute: 'AppVersionFreezeScreen',
});

/** The routes that are open. */
export const reducer = (
  state: NavigationState = router.initialState(),
  action: UnknownAction,
): NavigationState => (isRouterAction(action) ? router.nextState(state, action) : state);

/** Whether the start screen is alone. */
export const isStarting = ({ routes }: NavigationState): boolean =>
  routes.every(({ routeName }) => routeName === 'SplashScreen');

/**
 * The routes with the tabs beneath the start screen, as long as that is alone. Keys are counted, so the tabs will
 * have the same ones when it opens them.
 */
export function withHomeBeneath(nav: NavigationState): NavigationState {
  if (!isStarting(nav)) return nav;
  const next = reducer(nav, navigate('App'));
  return { ...next, routes: [...next.routes.slice(1), ...nav.routes] };
}

export type CustomRouterState = { data: Route | null };
export const initialState: CustomRouterState = { data: null };

/** The route recorded after the last reported move, for screens that ask where the traveller came from. */
export const customReducer = createReducer(initialState, (builder) =>
  builder
    .addCase(setPreviousRoute, (_, { payload }) => ({ data: payload }))
    .addCase(resetPreviousRoute, () => initialState),
);
