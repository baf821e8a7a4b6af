import { createNavigatorFactory, StackRouter, useNavigationBuilder } from '@react-navigation/native';
import { configureStore, Tuple } from '@reduxjs/toolkit';
import { act, render } from '@testing-library/react-native';
import { DeviceEventEmitter } from 'react-native';
import { Provider } from 'react-redux';
import { alert } from '@/designSystem/overlays/alert';
import { navigate, reset } from '@/navigation/actions';
import { getActiveRoute } from '@/navigation/selectors';
import { combinedReducer } from '@/store/root/rootReducer';
import { delayPromise } from '@/utils/delay';
import { answerBackButton } from './backButton';
import { createNavigationMiddleware, drawnNavigator } from './middleware';
import { AppNavigator } from './navigators/AppNavigator';
import { createStoreBoundContainer } from './StoreBoundContainer';

jest.mock('@/platform/storage', () => ({ storage: {} }));
jest.mock('@/designSystem/overlays/alert', () => ({ alert: jest.fn() }));
jest.mock('react-native/Libraries/Utilities/BackHandler', () =>
  jest.requireActual('react-native/Libraries/Utilities/BackHandler.android'),
);

const store = configureStore({
  reducer: combinedReducer,
  middleware: () => new Tuple(createNavigationMiddleware()),
});

const Nothing = () => null;
/** Knows the routes of the root and draws nothing. */
const Root = createNavigatorFactory((props: Parameters<typeof useNavigationBuilder>[1]) => {
  useNavigationBuilder(StackRouter, props);
  return null;
})();
const Navigation = createStoreBoundContainer(() => (
  <Root.Navigator>
    {Object.keys(AppNavigator.routes).map((name) => (
      <Root.Screen key={name} name={name} component={Nothing} />
    ))}
  </Root.Navigator>
));

test.each<[string, ('Trip' | 'ViewTicket' | 'Stations')[], string]>([
  ['one step back', ['Trip'], 'Home'],
  ['from a screen over the tabs to the tabs', ['Trip', 'ViewTicket'], 'Trip'],
  ["from another tab's first screen to the journeys", ['Trip', 'Stations'], 'Trip'],
  ['nowhere from home, but asks whether to leave', [], 'Home'],
])('the back button leads %s', async (_, routeNames, expected) => {
  const stop = answerBackButton(store);
  render(
    <Provider store={store}>
      <Navigation />
    </Provider>,
  );
  await act(async () => {
    store.dispatch(reset([{ routeName: 'SplashScreen' }, { routeName: 'App' }]));
    for (const routeName of routeNames) store.dispatch(navigate(routeName));
    await delayPromise(0);
  });

  await act(async () => DeviceEventEmitter.emit('hardwareBackPress'));
  expect(drawnNavigator.getCurrentRoute()).toMatchObject({ name: 'App' });
  expect(getActiveRoute(store.getState()).routeName).toBe(expected);
  expect(alert).toHaveBeenCalledTimes(routeNames.length === 0 ? 1 : 0);
  stop();
});
