/**
 * The next navigation state for an action, as a pure function of the route table and the state.
 *
 * A name is looked for from where the traveller is: first in the navigators that are open, innermost
 * first, then anywhere below them. Other tabs keep their routes.
 */

export type Params = Readonly<Record<string, unknown>>;

export type Route = { key: string; routeName: string; params?: Params } & Partial<Children>;
type Children = { index: number; routes: readonly Route[] };
type Navigator = Route & Children;

/** The root navigator; `lastKey` counts the routes ever opened, so that no key returns. */
export type NavigationState = Navigator & { lastKey: number };

export type NavigatorTable = {
  kind: 'stack' | 'tabs';
  initialRoute: string;
  routes: Readonly<Record<string, { navigator?: NavigatorTable; screen?: unknown; standsAlone?: true }>>;
};

/**
 * The start screen stays below everything and is never uncovered. Whatever it opens lies over the tabs.
 * From the blocking route no move leads anywhere but to the start.
 */
type StartRules = { startRoute: string; homeRoute: string; blockingRoute: string };

export type RouterAction =
  | { type: 'Navigation/NAVIGATE' | 'Navigation/PUSH'; routeName: string; params?: Params }
  | { type: 'Navigation/BACK' | 'Navigation/POP_TO_TOP'; key?: string | null }
  | { type: 'Navigation/POP'; n?: number }
  | { type: 'Navigation/RESET'; index: number; actions: readonly { routeName: string; params?: Params }[] }
  | { type: 'Navigation/SET_PARAMS'; key: string; params: Params };

type NewKey = (routeName: string) => string;

const isNavigator = (route: Route | undefined): route is Navigator => route?.routes !== undefined;
const activeChild = (navigator: Navigator) => navigator.routes[navigator.index];

/**
 * A flow hands the parameters it is opened with to its first screen. That one lies below the screen for which the
 * flow is opened, unless that stands alone.
 */
function create(
  table: NavigatorTable,
  routeName: string,
  newKey: NewKey,
  { params, opensFor = '' }: { params?: Params; opensFor?: string } = {},
): Route {
  const route: Route = { key: newKey(routeName), routeName, ...(params && { params }) };
  const inner = table.routes[routeName]?.navigator;
  if (!inner) return route;
  const isStack = inner.kind === 'stack';
  const first = inner.routes[opensFor]?.standsAlone ? opensFor : inner.initialRoute;
  const names = isStack ? [first] : Object.keys(inner.routes);
  return {
    ...route,
    index: names.indexOf(first),
    routes: names.map((name) => create(inner, name, newKey, isStack ? { params } : {})),
  };
}

const withParams = (route: Route, params: Params | undefined): Route =>
  params ? { ...route, params: { ...route.params, ...params } } : route;

function withChild<N extends Navigator>(navigator: N, index: number, child: Route): N {
  if (navigator.index === index && navigator.routes[index] === child) return navigator;
  return { ...navigator, index, routes: navigator.routes.map((route, at) => (at === index ? child : route)) };
}

const upTo = <N extends Navigator>(navigator: N, last: number): N =>
  last >= navigator.routes.length - 1 && last === navigator.index
    ? navigator
    : { ...navigator, index: last, routes: navigator.routes.slice(0, last + 1) };

const holds = (table: NavigatorTable | undefined, name: string): boolean =>
  table !== undefined &&
  (name in table.routes || Object.values(table.routes).some(({ navigator }) => holds(navigator, name)));

/** Opens a route by name; null when neither this navigator nor anything below it knows the name. */
function open<N extends Navigator>(
  table: NavigatorTable,
  navigator: N,
  target: { name: string; params?: Params; isPush: boolean },
  newKey: NewKey,
): N | null {
  const { name, params, isPush } = target;

  const active = activeChild(navigator);
  const activeTable = active && table.routes[active.routeName]?.navigator;
  if (activeTable && isNavigator(active)) {
    const child = open(activeTable, active, target, newKey);
    if (child) return withChild(navigator, navigator.index, child);
  }

  const isOwn = name in table.routes;
  const owner = isOwn
    ? name
    : Object.keys(table.routes).find((key) => holds(table.routes[key]?.navigator, name));
  if (owner === undefined) return null;

  const position =
    isOwn && isPush && table.kind === 'stack'
      ? -1
      : navigator.routes.findIndex(({ routeName }) => routeName === owner);
  const found =
    navigator.routes[position] ?? create(table, owner, newKey, isOwn ? { params } : { opensFor: name });
  const ownerTable = table.routes[owner]?.navigator;
  const route =
    !isOwn && ownerTable && isNavigator(found)
      ? (open(ownerTable, found, target, newKey) ?? found)
      : withParams(found, params);

  if (position < 0) {
    // Nothing lies below a flow's first screen, also when the flow was opened for another one.
    const below = name === table.initialRoute && !isPush ? [] : navigator.routes;
    return { ...navigator, index: below.length, routes: [...below, route] };
  }
  return withChild(table.kind === 'stack' ? upTo(navigator, position) : navigator, position, route);
}

/** Changes the innermost open navigator that the change applies to. */
function changeInnermost<N extends Navigator>(
  table: NavigatorTable,
  navigator: N,
  change: <Inner extends Navigator>(table: NavigatorTable, navigator: Inner) => Inner,
): N {
  const active = activeChild(navigator);
  const activeTable = active && table.routes[active.routeName]?.navigator;
  if (activeTable && isNavigator(active)) {
    const child = changeInnermost(activeTable, active, change);
    if (child !== active) return withChild(navigator, navigator.index, child);
  }
  return change(table, navigator);
}

/**
 * Closes the route with the key and all above it in its stack; the first route of a navigator takes that with
 * it. One that is out of sight does not bring its tab forward.
 */
function close<N extends Navigator>(table: NavigatorTable, navigator: N, key: string, lowest: number): N {
  for (const [position, route] of navigator.routes.entries()) {
    const isHere = route.key === key;
    const inner = table.routes[route.routeName]?.navigator;
    const child = !isHere && inner && isNavigator(route) ? close(inner, route, key, 0) : route;
    if (child !== route) return { ...withChild(navigator, position, child), index: navigator.index };
    const isFirstInside = isNavigator(route) && inner?.kind === 'stack' && route.routes[0]?.key === key;
    if ((isHere || isFirstInside) && table.kind === 'stack' && position > lowest) {
      return upTo(navigator, position - 1);
    }
  }
  return navigator;
}

function setParams<N extends Route>(route: N, key: string, params: Params): N {
  if (route.key === key) return { ...route, params: { ...route.params, ...params } };
  if (!isNavigator(route)) return route;
  const routes = route.routes.map((child) => setParams(child, key, params));
  return routes.some((child, index) => child !== route.routes[index]) ? { ...route, routes } : route;
}

export function createRouter(table: NavigatorTable, rules: StartRules) {
  const counted = (state: Pick<NavigationState, 'lastKey'>) => {
    let { lastKey } = state;
    const newKey: NewKey = (routeName) => {
      lastKey += 1;
      return `${routeName}-${lastKey}`;
    };
    return { newKey, finish: (next: NavigationState) => ({ ...next, lastKey }) };
  };

  const homeBelow = (state: NavigationState, newKey: NewKey): NavigationState => {
    const [first, second, ...others] = state.routes;
    if (first?.routeName !== rules.startRoute || !second) return state;
    if (second.routeName === rules.homeRoute || second.routeName === rules.blockingRoute) return state;
    const home = create(table, rules.homeRoute, newKey);
    return { ...state, index: state.index + 1, routes: [first, home, second, ...others] };
  };

  /** The lowest route of the root that may be on top: the start screen only while it is alone. */
  const lowestOf = (navigator: Navigator) =>
    navigator.routes[0]?.routeName === rules.startRoute && navigator.routes.length > 1 ? 1 : 0;

  const stepsBack = (state: NavigationState, steps: number) =>
    changeInnermost(table, state, ({ kind }, navigator) =>
      kind === 'stack' && navigator.index > lowestOf(navigator)
        ? upTo(navigator, Math.max(lowestOf(navigator), navigator.index - steps))
        : navigator,
    );

  const initialState = (): NavigationState => {
    const { newKey, finish } = counted({ lastKey: 0 });
    const first = create(table, table.initialRoute, newKey);
    return finish({ key: 'root', routeName: 'root', index: 0, routes: [first], lastKey: 0 });
  };

  const startsAnew = (action: RouterAction) =>
    action.type === 'Navigation/RESET' &&
    action.actions.every(({ routeName }) => routeName === rules.startRoute);

  const nextState = (state: NavigationState, action: RouterAction): NavigationState => {
    if (activeChild(state)?.routeName === rules.blockingRoute && !startsAnew(action)) return state;
    const { newKey, finish } = counted(state);
    switch (action.type) {
      case 'Navigation/NAVIGATE':
      case 'Navigation/PUSH': {
        const target = {
          name: action.routeName,
          params: action.params,
          isPush: action.type === 'Navigation/PUSH',
        };
        const next = open(table, state, target, newKey) ?? state;
        return next === state ? state : finish(homeBelow(next, newKey));
      }
      case 'Navigation/BACK':
        return action.key ? close(table, state, action.key, lowestOf(state)) : stepsBack(state, 1);
      case 'Navigation/POP':
        return stepsBack(state, action.n ?? 1);
      case 'Navigation/POP_TO_TOP':
        return changeInnermost(table, state, ({ kind }, navigator) =>
          kind === 'stack' ? upTo(navigator, lowestOf(navigator)) : navigator,
        );
      case 'Navigation/RESET': {
        const top = activeChild(state);
        const routes = action.actions.map(({ routeName, params }, position) => {
          const isOnTop = position > 0 && position === action.index && routeName === top?.routeName;
          // It stays, for it is being read; with parameters it may have shown something else.
          return isOnTop && !top.params && !isNavigator(top)
            ? withParams(top, params)
            : create(table, routeName, newKey, { params });
        });
        return finish({ ...state, index: action.index, routes });
      }
      case 'Navigation/SET_PARAMS':
        return setParams(state, action.key, action.params);
      default:
        return state;
    }
  };

  return { initialState, nextState };
}

/** The innermost route that is open. */
export function getActiveState(state: Route): Route {
  let route = state;
  for (let child = isNavigator(route) ? activeChild(route) : undefined; child; ) {
    route = child;
    child = isNavigator(route) ? activeChild(route) : undefined;
  }
  return route;
}
