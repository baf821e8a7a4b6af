import type { Dispatch } from 'redux';
import { back, navigate, pop, popToTop, push, reset, setParams } from './actions';
import { getActiveState, type NavigationState, type Route } from './router';
import type { Destination, ParamsArgument, ParamsOf, RouteName } from './routes';

/** What any screen gets to move on: every move is an action of the store. */
export type ScreenNavigation = {
  state: { key: string; routeName: RouteName };
  dispatch: Dispatch;
  navigate<Name extends RouteName>(routeName: Name, ...params: ParamsArgument<Name>): void;
  push<Name extends RouteName>(routeName: Name, ...params: ParamsArgument<Name>): void;
  /** Back from this screen, also when others lie over it; `null` is one step back from wherever we are. */
  goBack(key?: string | null): void;
  pop(n?: number): void;
  popToTop(): void;
  reset(actions: readonly Destination[], index?: number): void;
  /** Closes the whole flow that this screen belongs to. */
  dismiss(): void;
  isFocused(): boolean;
  addListener(event: 'focus' | 'blur', listener: () => void): () => void;
};

/** What a screen gets to move on, with the parameters of the routes that it serves. */
export type RouteNavigation<Name extends RouteName> = ScreenNavigation & {
  state: { routeName: Name; params?: ParamsOf<Name> };
  getParam<Key extends keyof ParamsOf<Name>>(name: Key): ParamsOf<Name>[Key];
  getParam<Key extends keyof ParamsOf<Name>>(
    name: Key,
    whenAbsent: NonNullable<ParamsOf<Name>[Key]>,
  ): NonNullable<ParamsOf<Name>[Key]>;
  setParams(params: Partial<ParamsOf<Name>>): void;
};

/** A screen that reads parameters names its route: `ScreenProps<'Journey'>`. */
export type ScreenProps<Name extends RouteName = never> = {
  navigation: [Name] extends [never] ? ScreenNavigation : RouteNavigation<Name>;
};

type Source = {
  dispatch: Dispatch;
  getNavigationState(): NavigationState;
  addListener: ScreenNavigation['addListener'];
};

function ownerOf(route: Route, key: string): Route | undefined {
  if (route.routes?.some((child) => child.key === key)) return route;
  for (const child of route.routes ?? []) {
    const owner = ownerOf(child, key);
    if (owner) return owner;
  }
  return undefined;
}

export function createScreenNavigation<Name extends RouteName>(
  state: RouteNavigation<Name>['state'],
  { dispatch, getNavigationState, addListener }: Source,
): RouteNavigation<Name> {
  return {
    state,
    dispatch,
    addListener,
    navigate: (routeName, ...params) => dispatch(navigate(routeName, ...params)),
    push: (routeName, ...params) => dispatch(push(routeName, ...params)),
    goBack: (key = state.key) => dispatch(back(key)),
    pop: (n) => dispatch(pop(n)),
    popToTop: () => dispatch(popToTop()),
    reset: (actions, index) => dispatch(reset(actions, index)),
    dismiss: () => dispatch(back(ownerOf(getNavigationState(), state.key)?.key)),
    getParam: <Key extends keyof ParamsOf<Name>>(name: Key, whenAbsent?: ParamsOf<Name>[Key]) =>
      (state.params?.[name] ?? whenAbsent) as NonNullable<ParamsOf<Name>[Key]>,
    setParams: (params) => dispatch(setParams(state.key, params)),
    isFocused: () => getActiveState(getNavigationState()).key === state.key,
  };
}
