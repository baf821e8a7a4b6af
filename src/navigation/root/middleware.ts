import { createNavigationContainerRef } from '@react-navigation/native';
import type { Middleware } from 'redux';
import { drawHomeAhead } from '@/navigation/actions';
import type { RootState } from '@/store/state';
import { toLibraryState } from './libraryState';
import { withHomeBeneath } from './reducer';

/** The drawn navigator, once there is one. */
export const drawnNavigator = createNavigationContainerRef();

/** Draws the routes of the store; what changes before the first drawing is drawn then. */
export function drawRoutes(nav: RootState['nav']): void {
  if (drawnNavigator.isReady()) drawnNavigator.resetRoot(toLibraryState(nav));
}

/** Lets the drawn navigator follow the store within the same turn. */
export const createNavigationMiddleware =
  (): Middleware<unknown, RootState> =>
  ({ getState }) =>
  (next) =>
  (action) => {
    const before = getState().nav;
    const result = next(action);
    const { nav } = getState();
    if (nav !== before) drawRoutes(nav);
    else if (drawHomeAhead.match(action)) drawRoutes(withHomeBeneath(nav));
    return result;
  };
