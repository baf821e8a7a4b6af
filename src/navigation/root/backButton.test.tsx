import { createNavigatingStore, drawNavigation } from '@catalogue/navigationKit';
import { act } from '@testing-library/react-native';
import { DeviceEventEmitter } from 'react-native';
import { alert } from '@/designSystem/overlays/alert';
import { navigate, reset } from '@/navigation/actions';
import { getActiveRoute } from '@/navigation/selectors';
import { delayPromise } from '@/utils/delay';
import { drawnNavigator } from './middleware';

jest.mock('@/platform/storage', () => ({ storage: {} }));
jest.mock('@/designSystem/overlays/alert', () => ({ alert: jest.fn() }));
jest.mock('react-native/Libraries/Utilities/BackHandler', () =>
  jest.requireActual('react-native/Libraries/Utilities/BackHandler.android'),
);

const store = createNavigatingStore();

test.each<[string, ('Trip' | 'ViewTicket' | 'Stations')[], string]>([
  ['one step back', ['Trip'], 'Home'],
  ['from a screen over the tabs to the tabs', ['Trip', 'ViewTicket'], 'Trip'],
  ["from another tab's first screen to the journeys", ['Trip', 'Stations'], 'Trip'],
  ['nowhere from home, but asks whether to leave', [], 'Home'],
])('the back button leads %s', async (_, routeNames, expected) => {
  drawNavigation(store);
  await act(async () => {
    store.dispatch(reset([{ routeName: 'SplashScreen' }, { routeName: 'App' }]));
    for (const routeName of routeNames) store.dispatch(navigate(routeName));
    await delayPromise(0);
  });

  await act(async () => DeviceEventEmitter.emit('hardwareBackPress'));
  expect(drawnNavigator.getCurrentRoute()).toMatchObject({ name: 'App' });
  expect(getActiveRoute(store.getState()).routeName).toBe(expected);
  expect(alert).toHaveBeenCalledTimes(routeNames.length === 0 ? 1 : 0);
});
