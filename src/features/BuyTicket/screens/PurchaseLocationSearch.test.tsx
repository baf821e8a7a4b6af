import { salesLocation } from '@catalogue/examples/quotes';
import { fireEvent, render, screen } from '@testing-library/react-native';
import { SafeAreaProvider } from 'react-native-safe-area-context';
import { Provider } from 'react-redux';
import { stationsAmong } from '@/features/Stations/rules/stationList';
import { stationFetchSuccess } from '@/features/Stations/state/actions';
import { navigate } from '@/navigation/actions';
import { createScreenNavigation } from '@/navigation/screenNavigation';
import { getActiveRoute } from '@/navigation/selectors';
import { createStore } from '@/store/root/store';
import { getDepartureLocation } from '../state/selectors';
import { PurchaseLocationSearch } from './PurchaseLocationSearch';

jest.mock('@react-navigation/native', () => ({
  ...jest.requireActual('@react-navigation/native'),
  useIsFocused: () => true,
}));

beforeEach(() => jest.useFakeTimers());

const setLocation = jest.fn();
const metrics = {
  frame: { x: 0, y: 0, width: 400, height: 800 },
  insets: { top: 0, left: 0, right: 0, bottom: 0 },
};

test.each([
  [undefined, { params: { searchType: 'DESTINATION', setLocation, popNumberOfScreens: 2 } }],
  [salesLocation('Zevrany'), { routeName: 'ProductSelection' }],
])("a caller's own callback takes the departure; its destination %#", (destinationLocation, next) => {
  const store = createStore();
  const stations = stationsAmong([salesLocation('Quelmar', { synonyms: ['Quelmar', 'Quelmer'] })]);
  const params = { searchType: 'DEPARTURE', destinationLocation, setLocation } as const;
  store.dispatch(stationFetchSuccess({ stations, timestampLastStationsSync: Date.now() }));
  store.dispatch(navigate('ProductSelection'));
  store.dispatch(navigate('PurchaseLocationSearch', params));
  const navigation = createScreenNavigation(
    { key: getActiveRoute(store.getState()).key, routeName: 'PurchaseLocationSearch', params },
    { dispatch: store.dispatch, getNavigationState: () => store.getState().nav, addListener: () => () => {} },
  );
  render(
    <Provider store={store}>
      <SafeAreaProvider initialMetrics={metrics}>
        <PurchaseLocationSearch navigation={navigation} />
      </SafeAreaProvider>
    </Provider>,
  );

  fireEvent.changeText(screen.getByPlaceholderText('Search'), 'quel');
  fireEvent.press(screen.getByText('Quelmer'));
  expect(setLocation.mock.calls).toMatchObject([[{ id: 'id of Quelmar', name: 'Quelmer' }, 'DEPARTURE']]);
  expect(getDepartureLocation(store.getState())).toBeNull();
  expect(getActiveRoute(store.getState())).toMatchObject(next);
});
