import { configureStore, Tuple, type UnknownAction } from '@reduxjs/toolkit';
import { act, render } from '@testing-library/react-native';
import type { ReactElement } from 'react';
import { Provider } from 'react-redux';
import { toast } from '@/designSystem/overlays/toast';
import { appState } from '@/platform/appState';
import { network } from '@/platform/network';
import { setLocationStatus } from '@/store/app/actions';
import { combinedReducer } from '@/store/root/rootReducer';
import { AppStateListener } from './AppStateListener';
import { NetworkStateListener } from './NetworkStateListener';

jest.mock('@/platform/storage', () => ({ storage: {} }));
jest.mock('@/designSystem/overlays/toast', () => ({ toast: { show: jest.fn(), hide: jest.fn() } }));

function mount(listener: ReactElement) {
  const dispatched: string[] = [];
  const store = configureStore({
    reducer: combinedReducer,
    middleware: () =>
      new Tuple(() => (next: (action: unknown) => unknown) => (action: unknown) => {
        const { type, payload } = action as UnknownAction;
        dispatched.push([type, payload].join(' ').trim());
        return next(action);
      }),
  });
  store.dispatch(setLocationStatus('granted'));
  dispatched.length = 0;
  render(<Provider store={store}>{listener}</Provider>);
  return dispatched;
}

test('a lost connection is said once, and so is its return', () => {
  const onChange = jest.spyOn(network, 'onChange').mockReturnValue(() => {});
  mount(<NetworkStateListener />);
  const said = [true, null, false, false, null, false, null, true, true, false].map((isInternetReachable) => {
    jest.mocked(toast.show).mockClear();
    act(() => onChange.mock.calls[0]?.[0]({ isConnected: true, isInternetReachable, type: 'wifi' }));
    return jest
      .mocked(toast.show)
      .mock.calls.map(([text]) => text)
      .join();
  });
  const [lost, back] = ['No internet connection', 'Yeah! You’re connected again.'];
  expect(said).toEqual(['', '', lost, '', '', '', '', back, '', lost]);
});

test('each return to the app is reported once and refreshes the position', () => {
  jest.spyOn(appState, 'current').mockReturnValue('active');
  const onChange = jest.spyOn(appState, 'onChange').mockReturnValue(() => {});
  const dispatched = mount(<AppStateListener />);
  const start = ['ORVEL/SET_APP_STATE active', 'ORVEL/FETCH_LOCATION_AFTER_DELAY'];
  expect(dispatched.splice(0)).toEqual(start);

  for (const status of ['active', 'background', 'background', 'active'] as const) {
    act(() => onChange.mock.calls[0]?.[0](status));
  }
  expect(dispatched).toEqual(['ORVEL/SET_APP_STATE background', ...start]);
});
