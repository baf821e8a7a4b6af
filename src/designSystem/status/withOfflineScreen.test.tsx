import { configureStore } from '@reduxjs/toolkit';
import { act, render, screen } from '@testing-library/react-native';
import { Text } from 'react-native';
import { Provider } from 'react-redux';
import { withOfflineScreen } from './withOfflineScreen';

jest.useFakeTimers();

const Departures = withOfflineScreen(() => <Text>departures</Text>);

function open(isConnected: boolean) {
  const reducer = (_: unknown, action: { type: string; isConnected?: boolean }) => ({
    app: { networkState: { isConnected: action.isConnected ?? isConnected } },
  });
  const store = configureStore({ reducer });
  const onNetworkReconnect = jest.fn();
  render(
    <Provider store={store}>
      <Departures onNetworkReconnect={onNetworkReconnect} />
    </Provider>,
  );
  const report = (isNowConnected: boolean) =>
    act(() => void store.dispatch({ type: 'network', isConnected: isNowConnected }));
  return { report, onNetworkReconnect };
}

test('a screen opened offline comes half a second after the connection', () => {
  const { report, onNetworkReconnect } = open(false);
  expect(screen.queryByText('departures')).toBeNull();
  report(true);
  act(() => jest.advanceTimersByTime(499));
  expect(onNetworkReconnect).not.toHaveBeenCalled();
  act(() => jest.advanceTimersByTime(1));
  expect(onNetworkReconnect).toHaveBeenCalledTimes(1);
  expect(screen.getByText('departures')).toBeTruthy();
});

test('a connection lost later leaves the screen', () => {
  const { report } = open(true);
  report(false);
  act(() => jest.runAllTimers());
  expect(screen.getByText('departures')).toBeTruthy();
});
