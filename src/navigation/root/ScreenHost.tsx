import type { ParamListBase } from '@react-navigation/native';
import type { StackScreenProps } from '@react-navigation/stack';
import { type ComponentType, useMemo } from 'react';
import { FailedScreen } from '@/designSystem/status/failureViews';
import { useTextsInForce } from '@/i18n/translate';
import { back } from '@/navigation/actions';
import type { RouteName } from '@/navigation/routes';
import { createScreenNavigation, type ScreenProps } from '@/navigation/screenNavigation';
import { useAppDispatch, useAppSelector, useAppStore } from '@/store/hooks';
import type { RouteDefinition } from './definitions';
import { ReportingBoundary } from './ReportingBoundary';
import { reducer } from './reducer';

type RoutedScreenProps = StackScreenProps<ParamListBase> & { Screen: ComponentType<ScreenProps> };

/** A tab's first screen has no way back, and neither have the start and the version freeze. */
function FailedRoute({ routeKey, onRetry }: { routeKey: string; onRetry: () => void }) {
  const dispatch = useAppDispatch();
  const canGoBack = useAppSelector(({ nav }) => reducer(nav, back(routeKey)) !== nav);
  return <FailedScreen onRetry={onRetry} onBack={canGoBack ? () => dispatch(back(routeKey)) : undefined} />;
}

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

  return (
    <ReportingBoundary place={name} fallback={(retry) => <FailedRoute routeKey={key} onRetry={retry} />}>
      <Screen navigation={screenNavigation} />
    </ReportingBoundary>
  );
}

/** What the navigation library draws for a route. The route table has checked that screen and route fit. */
export const screenOf = (screen: RouteDefinition['screen']) => (props: StackScreenProps<ParamListBase>) => (
  <RoutedScreen {...props} Screen={screen as ComponentType<ScreenProps>} />
);
