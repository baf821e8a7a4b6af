import { orderedAt, passReceivable, receivable } from '@catalogue/examples/orders';
import { fireEvent, render, screen } from '@testing-library/react-native';
import { Provider } from 'react-redux';
import { createStore } from '@/store/root/store';
import { activateTrip } from '../../state/purchases/actions';
import { LightweightActivationSlider } from './LightweightActivationSlider';

jest.mock(
  'react-native-safe-area-context',
  () => require('react-native-safe-area-context/jest/mock').default,
);

const counted = { product: { id: 'DP7', name: 'Days' }, amountOfActivationsLeft: 3 };
const dayThatIs = (status: string) => ({ ...counted, passTickets: [receivable('day', 'P', { status })] });

test.each([
  [
    'can be used on a pass that counts none',
    { product: { ...counted.product, hasUnlimitedConsumptions: true } },
    true,
  ],
  ["can't be used on one that has none left", { ...counted, amountOfActivationsLeft: 0 }, false],
  ["can't be used twice", dayThatIs('READY'), false],
  ['is free again when its ticket has failed', dayThatIs('FAILED'), true],
  ['is free again when its ticket was reimbursed', dayThatIs('REIMBURSE'), true],
])('a day %s', (_, changes, canBeUsed) => {
  jest.useFakeTimers({ now: orderedAt });
  const store = createStore();
  const dispatch = jest.spyOn(store, 'dispatch');
  render(
    <Provider store={store}>
      <LightweightActivationSlider
        isActive
        item={passReceivable('P', 'P', { amountOfActivationsLeft: 0, ...changes })}
        onClose={jest.fn()}
      />
    </Provider>,
  );
  fireEvent.press(screen.getByLabelText('Activate day trip'));
  expect(dispatch.mock.calls.some(([action]) => activateTrip.match(action))).toBe(canBeUsed);
});
