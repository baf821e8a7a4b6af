import { createSelector } from '@reduxjs/toolkit';
import type { Route } from '@/navigation/router';
import { getRouterReducer } from '@/navigation/selectors';
import type { NavigatorDefinition } from './definitions';
import { AppNavigator } from './navigators/AppNavigator';
import { withHomeBeneath } from './reducer';

/** The keys of all routes that can be seen: the open one of each navigator, and what shows through above it. */
function collect(node: Route, { kind, routes }: NavigatorDefinition, keys = new Set<string>()): Set<string> {
  const children = node.routes ?? [];
  for (let position = node.index ?? 0; position >= 0; position--) {
    const child = children[position];
    const definition = child && routes[child.routeName];
    if (!child || !definition) break;
    keys.add(child.key);
    if (definition.navigator) collect(child, definition.navigator, keys);
    // What is drawn beneath the start screen is about to be seen.
    const isCover = !definition.isTransparent && child.routeName !== 'SplashScreen';
    if (kind === 'tabs' || isCover) break;
  }
  return keys;
}

/** The keys of the routes that the traveller is in: the open one of each navigator, from the outermost on. */
function path({ routes, index = 0 }: Route): string[] {
  const child = routes?.[index];
  return child ? [child.key, ...path(child)] : [];
}

export const getOpenRoutes = createSelector(getRouterReducer, (nav) => new Set(path(nav)));

export const getVisibleRoutes = createSelector(getRouterReducer, (nav) =>
  collect(withHomeBeneath(nav), AppNavigator),
);
