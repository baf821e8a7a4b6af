import { type Action, createAction } from '@reduxjs/toolkit';
import { NavigationActionTypes } from './constants';
import type { Params, Route, RouterAction } from './router';
import type { Destination, ParamsArgument, RouteName } from './routes';

export const isRouterAction = (action: Action): action is RouterAction =>
  action.type.startsWith('Navigation/');

/** Goes to a route wherever it is; a route that is open already is gone back to and gets the parameters. */
export const navigate = <Name extends RouteName>(routeName: Name, ...[params]: ParamsArgument<Name>) =>
  ({ type: 'Navigation/NAVIGATE', routeName, params }) satisfies RouterAction;

/** Opens a route once more over the present one. */
export const push = <Name extends RouteName>(routeName: Name, ...[params]: ParamsArgument<Name>) =>
  ({ type: 'Navigation/PUSH', routeName, params }) satisfies RouterAction;

/** One step back; with a key, back from the route that has it. */
export const back = (key?: string | null) => ({ type: 'Navigation/BACK', key }) satisfies RouterAction;

export const pop = (n = 1) => ({ type: 'Navigation/POP', n }) satisfies RouterAction;

export const popToTop = () => ({ type: 'Navigation/POP_TO_TOP' }) satisfies RouterAction;

/** Replaces everything that is open by these routes, the last one on top unless an index says otherwise. */
export const reset = (actions: readonly Destination[], index = actions.length - 1) =>
  ({ type: 'Navigation/RESET', actions, index }) satisfies RouterAction;

export const setParams = (key: string, params: Params) =>
  ({ type: 'Navigation/SET_PARAMS', key, params }) satisfies RouterAction;

export const setPreviousRoute = createAction<Route>(NavigationActionTypes.SET_PREVIOUS_ROUTE);
export const resetPreviousRoute = createAction(NavigationActionTypes.RESET_PREVIOUS_ROUTE);

/** Draws the tabs beneath the start screen, so that they only have to come forward when it opens them. */
export const drawHomeAhead = createAction(NavigationActionTypes.DRAW_HOME_AHEAD);

/** Lets the link router evaluate an address that another worker got. */
export const handleDeeplink = createAction<{ url: string }>(NavigationActionTypes.HANDLE_DEEPLINK);
