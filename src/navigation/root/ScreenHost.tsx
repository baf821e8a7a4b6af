import type { ParamListBase } from '@react-navigation/native';
import type { StackScreenProps } from '@react-navigation/stack';
import { type ComponentType, useMemo } from 'react';
import { useTextsInForce } from '@/i18n/translate';
import type { RouteName } from '@/navigation/routes';
import { createScreenNavigation, type ScreenProps } from '@/navigation/screenNavigation';
import { useAppStore } from '@/store/hooks';
import type { RouteDefinition } from './definitions';

type RoutedScreenProps = StackScreenProps<ParamListBase> & { Screen: ComponentType<ScreenProps> };

/** The screen of a route, with a `navigation` that is bound to the store. */
function RoutedScreen({ Screen, route: { key, name, params }, navigation }: RoutedScreenProps) {
  useTextsInForce();
  const { dispatch, getState } = useAppStore();
  const screenNavigation = useMemo(
    () =>
      createScreenNavigation(
        { key, routeName: name as RouteName, params },
        {
          dispatch,
          getNavigationState: () => getState().nav,
          addListener: (event, listener) => navigation.addListener(event, listener),
        },
      ),
    [key, name, params, dispatch, getState, navigation],
  );

  return <Screen navigation={screenNavigation} />;
}

/** What the navigation library draws for a route. The route table has checked that screen and route fit. */
export const screenOf = (screen: RouteDefinition['screen']) => (props: StackScreenProps<ParamListBase>) => (
  <RoutedScreen {...props} Screen={screen as ComponentType<ScreenProps>} />
);
