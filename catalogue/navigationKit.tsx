import { createNavigatorFactory, StackRouter, useNavigationBuilder } from '@react-navigation/native';
import { configureStore, Tuple } from '@reduxjs/toolkit';
import { render } from '@testing-library/react-native';
import { Provider } from 'react-redux';
import { createNavigationMiddleware } from '@/navigation/root/middleware';
import { AppNavigator } from '@/navigation/root/navigators/AppNavigator';
import { createStoreBoundContainer } from '@/navigation/root/StoreBoundContainer';
import { combinedReducer } from '@/store/root/rootReducer';

/* For tests of how the store and the drawn navigator follow each other. */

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

export const createNavigatingStore = () =>
  configureStore({
    reducer: combinedReducer,
    middleware: () => new Tuple(createNavigationMiddleware()),
  });

export const drawNavigation = (store: ReturnType<typeof createNavigatingStore>) =>
  render(
    <Provider store={store}>
      <Navigation />
    </Provider>,
  );
