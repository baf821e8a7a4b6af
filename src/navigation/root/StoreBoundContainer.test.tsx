import { createNavigatingStore, drawNavigation } from '@catalogue/navigationKit';
import { StackActions } from '@react-navigation/native';
import { act } from '@testing-library/react-native';
import { drawHomeAhead, navigate } from '@/navigation/actions';
import { getActiveRoute } from '@/navigation/selectors';
import { drawnNavigator } from './middleware';

jest.mock('@/platform/storage', () => ({ storage: {} }));

const expectOpen = (store: ReturnType<typeof createNavigatingStore>, name: string, routeName: string) => {
  expect(drawnNavigator.getCurrentRoute()).toMatchObject({ name });
  expect(getActiveRoute(store.getState())).toMatchObject({ routeName });
};

test('the tabs beneath the start screen are the ones that it opens', async () => {
  const store = createNavigatingStore();
  drawNavigation(store);
  const drawnKeys = () => drawnNavigator.getRootState()?.routes.map(({ key }) => key);
  await act(async () => store.dispatch(drawHomeAhead()));
  const [home, start] = drawnKeys() ?? [];
  expectOpen(store, 'SplashScreen', 'SplashScreen');

  await act(async () => store.dispatch(navigate('App')));
  expect(drawnKeys()).toEqual([start, home]);
  expectOpen(store, 'App', 'Home');
});

test('a screen that is swiped away is closed, also when another swipe stops it on its way', async () => {
  const store = createNavigatingStore();
  drawNavigation(store);
  await act(async () => store.dispatch(navigate('ViewTicket')));
  expectOpen(store, 'ViewTicket', 'ViewTicket');
  const withTicket = drawnNavigator.getRootState();

  await act(async () => drawnNavigator.dispatch(StackActions.pop()));
  expectOpen(store, 'App', 'Home');
  await act(async () => drawnNavigator.resetRoot(withTicket));
  expectOpen(store, 'App', 'Home');
});
