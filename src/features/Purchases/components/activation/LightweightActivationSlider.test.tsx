import { passReceivable } from '@catalogue/examples/orders';
import { fireEvent, render, screen } from '@testing-library/react-native';
import { Provider } from 'react-redux';
import { createStore } from '@/store/root/store';
import { activateTrip } from '../../state/purchases/actions';
import { LightweightActivationSlider } from './LightweightActivationSlider';

jest.mock(
  'react-native-safe-area-context',
  () => require('react-native-safe-area-context/jest/mock').default,
);

test.each([
  ['can be used on a pass that counts none', true],
  ["can't be used on one that has none left", false],
])('a day %s', (_, hasUnlimitedConsumptions) => {
  const product = { id: 'DP7', name: 'Month pass', hasUnlimitedConsumptions };
  const store = createStore();
  const dispatch = jest.spyOn(store, 'dispatch');
  render(
    <Provider store={store}>
      <LightweightActivationSlider
        isActive
        item={passReceivable('P', 'P', { product, amountOfActivationsLeft: 0 })}
        onClose={jest.fn()}
      />
    </Provider>,
  );
  fireEvent.press(screen.getByLabelText('Activate day trip'));
  expect(dispatch.mock.calls.some(([action]) => activateTrip.match(action))).toBe(hasUnlimitedConsumptions);
});
