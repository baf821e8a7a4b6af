import { createBottomTabNavigator } from '@react-navigation/bottom-tabs';
import type { ParamListBase } from '@react-navigation/native';
import { createStackNavigator, type StackScreenProps } from '@react-navigation/stack';
import type { ComponentType, FunctionComponent } from 'react';
import { FailedBar } from '@/designSystem/status/failureViews';
import { AppTabBar } from './AppTabBar';
import { DrawnAhead } from './DrawnAhead';
import type { NavigatorDefinition, RouteDefinition } from './definitions';
import { ReportingBoundary } from './ReportingBoundary';
import { RouteLayout, type RouteLayoutProps } from './RouteLayout';
import { screenOf } from './ScreenHost';
import { cardOptions, modalOptions, optionsOf } from './transitions';

type RouteContent = ComponentType<StackScreenProps<ParamListBase>>;

const contentOf = (definition: RouteDefinition): RouteContent =>
  definition.navigator ? createNavigator(definition.navigator, false) : screenOf(definition.screen);

/** What draws a navigator of the route table, and all below it. */
export function createNavigator(
  { kind, initialRoute, routes }: NavigatorDefinition,
  isRoot = true,
): FunctionComponent {
  const contents = Object.entries(routes).map(([name, route]) => ({
    name,
    route,
    Content: contentOf(route),
  }));

  /** The library calls this within its own drawing. */
  const layOut = ({ route, children }: Omit<RouteLayoutProps, 'isScreen'>) => {
    const { navigator, isDrawnAhead } = routes[route.name] ?? {};
    return (
      <RouteLayout route={route} isScreen={!navigator}>
        {isDrawnAhead ? <DrawnAhead>{children}</DrawnAhead> : children}
      </RouteLayout>
    );
  };

  if (kind === 'tabs') {
    const Tabs = createBottomTabNavigator<ParamListBase>();
    return () => (
      <Tabs.Navigator
        initialRouteName={initialRoute}
        backBehavior="none"
        tabBar={({ state }) => (
          <ReportingBoundary place="the tab bar" fallback={(retry) => <FailedBar onRetry={retry} />}>
            <AppTabBar routeNames={state.routeNames} index={state.index} />
          </ReportingBoundary>
        )}
        screenLayout={layOut}
        screenOptions={{ headerShown: false, animation: 'none' }}
      >
        {contents.map(({ name, Content }) => (
          <Tabs.Screen key={name} name={name} component={Content} />
        ))}
      </Tabs.Navigator>
    );
  }

  const Stack = createStackNavigator<ParamListBase>();
  return () => (
    <Stack.Navigator
      initialRouteName={initialRoute}
      screenLayout={layOut}
      screenOptions={isRoot ? modalOptions : cardOptions}
    >
      {contents.map(({ name, route, Content }) => (
        <Stack.Screen key={name} name={name} component={Content} options={optionsOf(route)} />
      ))}
    </Stack.Navigator>
  );
}
