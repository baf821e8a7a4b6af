import type { Dispatch } from 'redux';
import { back, navigate, pop, popToTop, push, reset, setParams } from './actions';
import { activeRoute, type NavigationState, type Params, type Route } from './router';

/** What a screen gets to move on: every move is an action of the store. */
export type ScreenNavigation = {
  state: Pick<Route, 'key' | 'routeName' | 'params'>;
  dispatch: Dispatch;
  navigate(routeName: string, params?: Params): void;
  push(routeName: string, params?: Params): void;
  /** Back from this screen, also when others lie over it; `null` is one step back from wherever we are. */
  goBack(key?: string | null): void;
  pop(n?: number): void;
  popToTop(): void;
  reset(actions: Parameters<typeof reset>[0], index?: number): void;
  /** Closes the whole flow that this screen belongs to. */
  dismiss(): void;
  getParam<Value>(name: string): Value | undefined;
  getParam<Value>(name: string, whenAbsent: Value): Value;
  setParams(params: Params): void;
  isFocused(): boolean;
  addListener(event: 'focus' | 'blur', listener: () => void): () => void;
};

export type ScreenProps = { navigation: ScreenNavigation };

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

export function createScreenNavigation(
  state: ScreenNavigation['state'],
  { dispatch, getNavigationState, addListener }: Source,
): ScreenNavigation {
  return {
    state,
    dispatch,
    addListener,
    navigate: (routeName, params) => dispatch(navigate(routeName, params)),
    push: (routeName, params) => dispatch(push(routeName, params)),
    goBack: (key = state.key) => dispatch(back(key)),
    pop: (n) => dispatch(pop(n)),
    popToTop: () => dispatch(popToTop()),
    reset: (actions, index) => dispatch(reset(actions, index)),
    dismiss: () => dispatch(back(ownerOf(getNavigationState(), state.key)?.key)),
    getParam: <Value>(name: string, whenAbsent?: Value) =>
      (state.params?.[name] as Value | undefined) ?? whenAbsent,
    setParams: (params) => dispatch(setParams(state.key, params)),
    isFocused: () => activeRoute(getNavigationState()).key === state.key,
  } as ScreenNavigation;
}
