import type { NavigationState as LibraryState } from '@react-navigation/native';
import type { Route } from '@/navigation/router';
import type { NavigatorDefinition } from './definitions';
import { AppNavigator } from './navigators/AppNavigator';

/*
 * The store's tree of routes in the form that the navigation library draws. Unchanged routes keep their
 * identity, so that only what moved is drawn again.
 */
type LibraryRoute = LibraryState['routes'][number];

const drawn = new WeakMap<Route, LibraryRoute>();

function toLibraryRoute(route: Route, definition: NavigatorDefinition | undefined): LibraryRoute {
  let result = drawn.get(route);
  if (!result) {
    result = {
      key: route.key,
      name: route.routeName,
      params: route.params,
      ...(definition && { state: toLibraryState(route, definition) }),
    };
    drawn.set(route, result);
  }
  return result;
}

export function toLibraryState(node: Route, definition: NavigatorDefinition = AppNavigator): LibraryState {
  const routes = (node.routes ?? []).map((route) =>
    toLibraryRoute(route, definition.routes[route.routeName]?.navigator),
  );
  const isStack = definition.kind === 'stack';
  return {
    stale: false,
    type: isStack ? 'stack' : 'tab',
    key: `${node.key}-navigator`,
    index: node.index ?? 0,
    routeNames: Object.keys(definition.routes),
    routes,
    ...(isStack ? { preloadedRoutes: [] } : { preloadedRouteKeys: [], history: [] }),
  } as LibraryState;
}

/** The key of the first of the store's routes that the library has closed by itself, by a swipe back. */
export function closedByLibrary(node: Route, state: LibraryState): string | undefined {
  for (const route of node.routes ?? []) {
    const twin = state.routes.find(({ key }) => key === route.key);
    if (!twin) return route.key;
    const closed =
      twin.state?.stale === false ? closedByLibrary(route, twin.state as LibraryState) : undefined;
    if (closed) return closed;
  }
  return undefined;
}

/** Whether the library shows a route that the store has closed: a swipe can stop a screen on its way out. */
export const isKeptByLibrary = (node: Route, state: LibraryState): boolean =>
  state.routes.some((route) => {
    const twin = node.routes?.find(({ key }) => key === route.key);
    return !twin || (route.state?.stale === false && isKeptByLibrary(twin, route.state as LibraryState));
  });
