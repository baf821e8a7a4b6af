import type { ParamListBase } from '@react-navigation/native';
import type { StackScreenProps } from '@react-navigation/stack';
import { useMemo } from 'react';
import { useStore } from 'react-redux';
import type { RootState } from '@/store/rootReducer';
import { LazyScreen } from './LazyScreen';
import type { Params } from './router';
import type { RouteDefinition } from './routeTable';
import { createScreenNavigation } from './screenNavigation';

type RoutedScreenProps = StackScreenProps<ParamListBase> & { definition: RouteDefinition };

/** The screen of a route, with a `navigation` that is bound to the store. */
function RoutedScreen({ definition: { screen: Screen, load }, route, navigation }: RoutedScreenProps) {
  const { dispatch, getState } = useStore<RootState>();
  const { key, name: routeName } = route;
  const params = route.params as Params | undefined;
  const screenNavigation = useMemo(
    () =>
      createScreenNavigation(
        { key, routeName, params },
        {
          dispatch,
          getNavigationState: () => getState().nav,
          addListener: (event, listener) => navigation.addListener(event, listener),
        },
      ),
    [key, routeName, params, dispatch, getState, navigation],
  );

  return (
    <>
      {Screen && <Screen navigation={screenNavigation} />}
      {load && <LazyScreen load={load} navigation={screenNavigation} />}
    </>
  );
}

/** What the navigation library draws for a route. */
export const screenOf = (definition: RouteDefinition) => (props: StackScreenProps<ParamListBase>) => (
  <RoutedScreen {...props} definition={definition} />
);
