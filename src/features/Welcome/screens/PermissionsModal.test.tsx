import { configureStore } from '@reduxjs/toolkit';
import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { Provider } from 'react-redux';
import type { ScreenNavigation } from '@/navigation/screenNavigation';
import { links } from '@/platform/links';
import type { PermissionStatus } from '@/platform/permissions/types';
import { requestLocationPermission, requestNotificationPermission } from '@/services/permissions';
import { setLocationStatus, setNotificationsStatus } from '@/store/app/actions';
import { getPermissionModalShowed } from '@/store/app/selectors';
import { combinedReducer } from '@/store/root/rootReducer';
import { PermissionsModal } from './PermissionsModal';

jest.mock('@/platform/storage', () => ({ storage: {} }));
jest.mock('@/services/permissions', () => ({
  requestLocationPermission: jest.fn(),
  requestNotificationPermission: jest.fn(),
}));

const openSettings = jest.spyOn(links, 'openSettings').mockResolvedValue();
const navigate = jest.fn();

async function open(status: { notifications: PermissionStatus; location: PermissionStatus }) {
  const store = configureStore({ reducer: combinedReducer });
  store.dispatch(setNotificationsStatus(status.notifications));
  store.dispatch(setLocationStatus(status.location));
  render(
    <Provider store={store}>
      <PermissionsModal navigation={{ navigate } as Partial<ScreenNavigation> as ScreenNavigation} />
    </Provider>,
  );
  await act(async () => {});
  return store;
}

const row = (name: RegExp) => screen.getByRole('switch', { name });
const press = (name: RegExp) => act(async () => fireEvent(row(name), 'accessibilityTap'));
const journeys = /about your journeys/;
const offers = /exclusive promotions/;
const location = /current location/;

test('asks for notifications at once; the switch is on until the answer, which counts', async () => {
  let refuse = () => {};
  jest.mocked(requestNotificationPermission).mockReturnValue(
    new Promise((resolve) => {
      refuse = () => resolve('denied');
    }),
  );
  await open({ notifications: 'denied', location: 'denied' });
  expect(row(journeys)).toBeChecked();
  await act(async () => refuse());
  expect(row(journeys)).not.toBeChecked();
  expect(requestNotificationPermission).toHaveBeenCalledTimes(1);

  jest.mocked(requestNotificationPermission).mockResolvedValue('granted');
  expect(screen.queryByRole('switch', { name: offers })).toBeNull();
  await press(journeys);
  expect(row(journeys)).toBeChecked();
  expect(row(offers)).not.toBeChecked();
  await press(offers);
  expect(row(offers)).toBeChecked();
  expect(openSettings).not.toHaveBeenCalled();
});

test.each<[string, PermissionStatus, boolean]>([
  ['withdrawn', 'granted', true],
  ['given after a refusal', 'blocked', false],
])('a permission is %s in the settings', async (_, status, isOn) => {
  await open({ notifications: 'blocked', location: status });
  await press(location);
  expect(openSettings).toHaveBeenCalledTimes(1);
  expect(requestLocationPermission).not.toHaveBeenCalled();
  expect(screen.queryByRole('switch', { name: location, checked: isOn })).not.toBeNull();
});

test('a browser without notifications has no switch for them', async () => {
  await open({ notifications: 'unavailable', location: 'denied' });
  expect(screen.queryByRole('switch', { name: journeys })).toBeNull();
  expect(row(location)).not.toBeChecked();
});

test('the settings open when the phone does not answer', async () => {
  jest.mocked(requestLocationPermission).mockResolvedValue(undefined);
  await open({ notifications: 'granted', location: 'denied' });
  await press(location);
  expect(openSettings).toHaveBeenCalledTimes(1);
});

test('only "Continue" ends the welcome', async () => {
  const store = await open({ notifications: 'granted', location: 'granted' });
  expect(getPermissionModalShowed(store.getState())).toBe(false);
  fireEvent.press(screen.getByTestId('onboarding.btnSubmit'));
  expect(getPermissionModalShowed(store.getState())).toBe(true);
  expect(navigate).toHaveBeenCalledWith('App');
});
