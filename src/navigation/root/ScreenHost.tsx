import type { ParamListBase } from '@react-navigation/native';
import type { StackScreenProps } from '@react-navigation/stack';
import { useMemo } from 'react';
import type { Params } from '@/navigation/router';
import { createScreenNavigation } from '@/navigation/screenNavigation';
import { useAppStore } from '@/store/hooks';
import { LazyScreen } from './LazyScreen';
import type { RouteDefinition } from './routeTable';

type RoutedScreenProps = StackScreenProps<ParamListBase> & { definition: RouteDefinition };

/** The screen of a route, with a `navigation` that is bound to the store. */
function RoutedScreen({ definition: { screen: Screen, load }, route, navigation }: RoutedScreenProps) {
  const { dispatch, getState } = useAppStore();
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
