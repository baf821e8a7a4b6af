import {
  createNavigatorFactory,
  StackActions,
  StackRouter,
  useNavigationBuilder,
} from '@react-navigation/native';
import { configureStore, Tuple } from '@reduxjs/toolkit';
import { act, render } from '@testing-library/react-native';
import { Provider } from 'react-redux';
import { navigate } from '@/navigation/actions';
import { getActiveRoute } from '@/navigation/selectors';
import { combinedReducer } from '@/store/root/rootReducer';
import { createNavigationMiddleware, drawnNavigator } from './middleware';
import { AppNavigator } from './navigators/AppNavigator';
import { createStoreBoundContainer } from './StoreBoundContainer';

jest.mock('@/platform/storage', () => ({ storage: {} }));

const Nothing = () => null;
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

test('a screen that is swiped away is closed, also when another swipe stops it on its way', async () => {
  const store = configureStore({
    reducer: combinedReducer,
    middleware: () => new Tuple(createNavigationMiddleware()),
  });
  render(
    <Provider store={store}>
      <Navigation />
    </Provider>,
  );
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
