/*
 * Plays lists of actions against a small route table and checks which screens are open afterwards.
 * A case hands its actions to `after`, which folds them over the router's initial state, and
 * `open` turns the result into one line of names to compare. Where names cannot tell, as with
 * parameters or whether a route was kept, the tests read the innermost route through
 * getActiveState and compare its params or key. Each run starts from a fresh initial state, so
 * equal actions give equal keys.
 */
import { back, pop, popToTop, setParams } from './actions';
import {
  createRouter,
  getActiveState,
  type NavigationState,
  type NavigatorTable,
  type Params,
  type RouterAction,
} from './router';

// This table has names of its own, which the app's action creators would refuse.
const move =
  (type: 'Navigation/NAVIGATE' | 'Navigation/PUSH') =>
  (routeName: string, params?: Params): RouterAction => ({ type, routeName, params });
const navigate = move('Navigation/NAVIGATE');
const push = move('Navigation/PUSH');

const stack = (...names: string[]): NavigatorTable => ({
  kind: 'stack',
  initialRoute: names[0] ?? '',
  routes: Object.fromEntries(names.map((name) => [name, {}])),
});

const purchase = stack('Products', 'Checkout');

const router = createRouter(
  {
    kind: 'stack',
    initialRoute: 'Splash',
    routes: {
      Splash: {},
      Freeze: {},
      Tabs: {
        navigator: {
          kind: 'tabs',
          initialRoute: 'Journeys',
          routes: {
            Journeys: { navigator: stack('Home', 'Search', 'Trip') },
            // The tab and its first screen have the same name.
            Stations: { navigator: stack('Stations', 'Board') },
          },
        },
      },
      Purchase: { navigator: { ...purchase, routes: { ...purchase.routes, Login: { standsAlone: true } } } },
      Dialog: {},
    },
  },
  { startRoute: 'Splash', homeRoute: 'Tabs', blockingRoute: 'Freeze' },
);

/**
 * Keys are counted from the start of a run, so they can be foretold: the start screen takes
 * Splash-1, atHome takes numbers 2 to 6 for the tabs with both their stacks, and a Search opened
 * next is Search-7 in each run that begins this way.
 */
const after = (...actions: RouterAction[]): NavigationState =>
  actions.reduce(router.nextState, router.initialState());

/** What is open, as "Splash > Tabs > Home > Trip": each navigator's routes, the active tab's only. */
function open(state: NavigationState): string {
  const names = (route: { routeName: string; index?: number; routes?: readonly unknown[] }): string[] => {
    const routes = (route.routes ?? []) as (typeof route)[];
    // The state does not say which kind a navigator is, so the tabs are told by their name. A
    // second tabs navigator in the table would have to be named here too, or all its tabs would be
    // listed.
    const isTabs = route.routeName === 'Tabs';
    return (isTabs ? routes.slice(route.index, (route.index ?? 0) + 1) : routes).flatMap((child) => [
      child.routeName,
      ...names(child),
    ]);
  };
  return names(state).join(' > ');
}

const atHome = navigate('Tabs');
/**
 * From Freeze only a reset whose routes are all Splash is obeyed; with 'Tabs' the same action
 * leaves the state as it is.
 */
const startingWith = (routeName: string): RouterAction => ({
  type: 'Navigation/RESET',
  index: 0,
  actions: [{ routeName }],
});

// Each case is a title, the actions in order and the line expected from `open`. Names resolve from
// the innermost open navigator outwards, so navigate('Stations') means the screen while Board is
// open, and the tab while Journeys is active. Navigating to Purchase's first screen when it is not
// open yet clears that stack: Login > Checkout becomes Products alone.
test.each<[string, RouterAction[], string]>([
  ['starts behind the start screen', [], 'Splash'],
  ['opens the tabs at their first screen', [atHome], 'Splash > Tabs > Journeys > Home'],
  [
    'finds a screen inside another tab',
    [atHome, navigate('Board')],
    'Splash > Tabs > Stations > Stations > Board',
  ],
  [
    'keeps the routes of a tab that is left',
    [atHome, navigate('Trip'), navigate('Stations'), navigate('Journeys')],
    'Splash > Tabs > Journeys > Home > Trip',
  ],
  [
    'takes the nearest of two routes with one name',
    [atHome, navigate('Board'), navigate('Stations')],
    'Splash > Tabs > Stations > Stations',
  ],
  [
    'goes back to a screen that is open already',
    [atHome, navigate('Search'), navigate('Trip'), navigate('Search')],
    'Splash > Tabs > Journeys > Home > Search',
  ],
  [
    'opens a pushed screen once more',
    [atHome, push('Trip'), push('Trip')],
    'Splash > Tabs > Journeys > Home > Trip > Trip',
  ],
  [
    'closes what lies over the tabs to reach a screen inside them',
    [atHome, navigate('Purchase'), navigate('Trip')],
    'Splash > Tabs > Journeys > Home > Trip',
  ],
  ['ignores a name that nobody registered', [atHome, navigate('Nowhere')], 'Splash > Tabs > Journeys > Home'],
  [
    'puts the tabs below what a start link opens',
    [navigate('Dialog')],
    'Splash > Tabs > Journeys > Home > Dialog',
  ],
  ['opens the version freeze alone', [navigate('Freeze')], 'Splash > Freeze'],
  ['goes one step back', [atHome, navigate('Trip'), back()], 'Splash > Tabs > Journeys > Home'],
  [
    'never goes back to the start screen',
    [atHome, back(), popToTop(), pop(5)],
    'Splash > Tabs > Journeys > Home',
  ],
  ['keeps the version freeze', [navigate('Freeze'), back(), popToTop()], 'Splash > Freeze'],
  [
    'opens nothing above the version freeze',
    [navigate('Freeze'), navigate('Products'), push('Dialog')],
    'Splash > Freeze',
  ],
  [
    'leaves the version freeze only for a new start',
    [navigate('Freeze'), startingWith('Tabs'), startingWith('Splash')],
    'Splash',
  ],
  [
    'leaves nothing to go back to from the version freeze',
    [navigate('Dialog'), navigate('Freeze'), back()],
    'Splash > Tabs > Journeys > Home > Dialog > Freeze',
  ],
  [
    'goes back several steps',
    [atHome, navigate('Search'), navigate('Trip'), pop(2)],
    'Splash > Tabs > Journeys > Home',
  ],
  [
    'goes to the first screen of a flow, then out of it',
    [atHome, navigate('Checkout'), popToTop()],
    'Splash > Tabs > Journeys > Home > Purchase > Products',
  ],
  [
    'opens a login without the purchase that it belongs to',
    [atHome, navigate('Login')],
    'Splash > Tabs > Journeys > Home > Purchase > Login',
  ],
  [
    'opens a login over the purchase that is under way',
    [atHome, navigate('Checkout'), navigate('Login')],
    'Splash > Tabs > Journeys > Home > Purchase > Products > Checkout > Login',
  ],
  [
    'leaves nothing below the first screen of a flow',
    [atHome, navigate('Login'), navigate('Checkout'), navigate('Products')],
    'Splash > Tabs > Journeys > Home > Purchase > Products',
  ],
  [
    'replaces everything',
    [
      atHome,
      { type: 'Navigation/RESET', index: 1, actions: [{ routeName: 'Tabs' }, { routeName: 'Dialog' }] },
    ],
    'Tabs > Journeys > Home > Dialog',
  ],
])('%s', (_, actions, expected) => {
  expect(open(after(...actions))).toBe(expected);
});

test.each([
  ['stays, with the parameters', undefined, true],
  ['is opened anew when it had others', { id: 'a' }, false],
])('a screen that is on top before and after everything is replaced %s', (_, shown, isKept) => {
  // Dialog is Dialog-9 here. The reset builds the tabs anew as numbers 10 to 14; Dialog keeps its
  // 9 if it had no parameters, else it is created as Dialog-15.
  const before = after(atHome, navigate('Purchase'), navigate('Dialog', shown));
  const actions = [{ routeName: 'Tabs' }, { routeName: 'Dialog', params: { id: 'b' } }];
  const state = router.nextState(before, { type: 'Navigation/RESET', index: 1, actions });
  expect(open(state)).toBe('Tabs > Journeys > Home > Dialog');
  expect(getActiveState(state).params).toEqual({ id: 'b' });
  expect(getActiveState(state).key === getActiveState(before).key).toBe(isKept);
});

test('merges the parameters of a route that is open already', () => {
  // The second move finds Trip in the open stack and merges into it: id is replaced, from stays.
  const state = after(atHome, navigate('Trip', { id: 'a', from: 'list' }), navigate('Trip', { id: 'b' }));
  expect(getActiveState(state).params).toEqual({ id: 'b', from: 'list' });
  const changed = router.nextState(state, setParams(getActiveState(state).key, { id: 'c' }));
  expect(getActiveState(changed).params).toEqual({ id: 'c', from: 'list' });
});

test('hands the parameters of a flow to its first screen', () => {
  // The innermost route is Products, Purchase's initial route, though the move names only
  // Purchase.
  expect(getActiveState(after(atHome, navigate('Purchase', { again: ['a'] }))).params).toEqual({
    again: ['a'],
  });
});

test('closes a route by its key, with all above it, and a flow with its first screen', () => {
  const inFlow = after(atHome, navigate('Search'), navigate('Products'));
  const firstOfFlow = getActiveState(inFlow).key;
  // Products is at position 0 of its stack and cannot be cut off there, so the root drops Purchase
  // as a whole.
  expect(open(router.nextState(inFlow, back(firstOfFlow)))).toBe('Splash > Tabs > Journeys > Home > Search');

  const deep = after(atHome, navigate('Search'), navigate('Trip'));
  // The key comes from a shorter run; it fits because both runs count alike up to Search.
  const search = getActiveState(after(atHome, navigate('Search'))).key;
  expect(open(router.nextState(deep, back(search)))).toBe('Splash > Tabs > Journeys > Home');
});

test.each([
  ['in another tab', navigate('Board'), 'Splash > Tabs > Stations > Stations > Board'],
  ['under a dialog', navigate('Dialog'), 'Splash > Tabs > Journeys > Home > Dialog'],
])('closes a route %s, and the traveller stays where they are', (_, away, expected) => {
  const search = getActiveState(after(atHome, navigate('Search'))).key;
  const before = after(atHome, navigate('Search'), away);
  const closed = router.nextState(before, back(search));
  expect([open(closed), getActiveState(closed)]).toEqual([expected, getActiveState(before)]);
  // For the other tab `open` would give the same line had Search stayed, so the whole state is
  // searched for its key.
  expect(JSON.stringify(closed)).not.toContain(search);
});

test('does not give a key twice, and keeps the state when nothing changes', () => {
  const state = after(atHome, navigate('Trip'));
  const again = [back(), navigate('Trip')].reduce<NavigationState>(router.nextState, state);
  // Trip-7 is closed and opened again as Trip-8, since lastKey does not go down when a route
  // closes.
  expect(getActiveState(again).key).not.toBe(getActiveState(state).key);
  // toBe asks for the same object, not an equal one: an unknown name must not produce a new state.
  expect(router.nextState(state, navigate('Nowhere'))).toBe(state);
  expect(router.nextState(after(), back())).toEqual(after());
});
