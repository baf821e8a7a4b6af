import { createNavigatingStore, drawNavigation } from '@catalogue/navigationKit';
import { StackActions } from '@react-navigation/native';
import { act } from '@testing-library/react-native';
import { navigate } from '@/navigation/actions';
import { getActiveRoute } from '@/navigation/selectors';
import { drawnNavigator } from './middleware';

jest.mock('@/platform/storage', () => ({ storage: {} }));

test('a screen that is swiped away is closed, also when another swipe stops it on its way', async () => {
  const store = createNavigatingStore();
  drawNavigation(store);
  const expectOpen = (name: string, routeName: string) => {
    expect(drawnNavigator.getCurrentRoute()).toMatchObject({ name });
    expect(getActiveRoute(store.getState())).toMatchObject({ routeName });
  };
  await act(async () => store.dispatch(navigate('ViewTicket')));
  expectOpen('ViewTicket', 'ViewTicket');
  const withTicket = drawnNavigator.getRootState();

  await act(async () => drawnNavigator.dispatch(StackActions.pop()));
  expectOpen('App', 'Home');
  await act(async () => drawnNavigator.resetRoot(withTicket));
  expectOpen('App', 'Home');
});
