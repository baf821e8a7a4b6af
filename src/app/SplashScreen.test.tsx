import { act, render } from '@testing-library/react-native';
import { Provider } from 'react-redux';
import { remoteConfig } from '@/config/remoteConfig';
import { getActiveRoute } from '@/navigation/selectors';
import { createStore } from '@/store/root/store';
import { SplashScreen } from './SplashScreen';
import { isVersionSupported } from './versionGate';

jest.mock('./versionGate', () => ({ isVersionSupported: jest.fn(() => true) }));

test('settings that stall do not hold the start for long, but stop an outdated app when they come', async () => {
  jest.useFakeTimers();
  let arrive = (_: boolean) => {};
  const refreshing = new Promise<boolean>((resolve) => {
    arrive = resolve;
  });
  jest.spyOn(remoteConfig, 'refresh').mockReturnValue(refreshing);
  const store = createStore();
  const openRoute = () => getActiveRoute(store.getState()).routeName;
  render(
    <Provider store={store}>
      <SplashScreen />
    </Provider>,
  );
  await act(() => jest.advanceTimersByTimeAsync(4000));
  expect(openRoute()).toBe('Home');

  jest.mocked(isVersionSupported).mockReturnValue(false);
  await act(async () => arrive(true));
  expect(openRoute()).toBe('AppVersionFreezeScreen');
});
