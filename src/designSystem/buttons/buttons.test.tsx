import { fireEvent, render, screen } from '@testing-library/react-native';
import { Provider } from 'react-redux';
import { triggerHaptic } from '@/services/haptics';
import { alert } from '../overlays/alert';
import { Button, type ButtonProps } from './Button';
import { Stepper } from './Stepper';

jest.mock('../overlays/alert', () => ({ alert: jest.fn() }));
jest.mock('@/services/haptics', () => ({ HapticEvents: { STEPPER: 'STEPPER' }, triggerHaptic: jest.fn() }));
beforeEach(jest.clearAllMocks);

type Report = { isConnected: boolean | null } | null;

function pressButton(networkState: Report, props: Partial<ButtonProps> = {}) {
  const onPress = jest.fn();
  const store = {
    getState: () => ({ app: { networkState } }),
    subscribe: () => () => {},
    dispatch: jest.fn(),
  };
  render(
    <Provider store={store as never}>
      <Button type="primary" text="Pay" doesNetworkRequest onPress={onPress} {...(props as object)} />
    </Provider>,
  );
  fireEvent.press(screen.getByRole('button', { name: 'Pay' }));
  return { presses: onPress.mock.calls.length, alerts: jest.mocked(alert).mock.calls.length };
}

test.each<[string, Report, Partial<ButtonProps>, ReturnType<typeof pressButton>]>([
  ['online', { isConnected: true }, {}, { presses: 1, alerts: 0 }],
  ['offline', { isConnected: false }, {}, { presses: 0, alerts: 1 }],
  ['before the first report', null, {}, { presses: 1, alerts: 0 }],
  ['offline and disabled', { isConnected: false }, { disabled: true }, { presses: 0, alerts: 0 }],
  [
    'offline without a request',
    { isConnected: false },
    { doesNetworkRequest: false },
    { presses: 1, alerts: 0 },
  ],
])('a button pressed %s', (_, networkState, props, expected) => {
  expect(pressButton(networkState, props)).toEqual(expected);
});

test.each([
  { value: 3, disabled: false, plus: ['increment', 5], minus: ['decrement', 1], haptics: 2 },
  { value: 4, disabled: false, plus: ['too many'], minus: ['decrement', 2], haptics: 1 },
  { value: 0, disabled: false, plus: ['increment', 2], minus: ['too few'], haptics: 1 },
  { value: 3, disabled: true, plus: ['too many'], minus: ['too few'], haptics: 0 },
])(
  'a stepper from 0 to 4 by 2 at $value, disabled $disabled',
  ({ value, disabled, plus, minus, haptics }) => {
    const calls: unknown[][] = [];
    const report =
      (name: string) =>
      (...values: unknown[]) =>
        calls.push([name, ...values]);
    render(
      <Stepper
        value={value}
        minValue={0}
        maxValue={4}
        stepValue={2}
        disabled={disabled}
        onIncrement={report('increment')}
        onDecrement={report('decrement')}
        onIncrementDisabledPressed={() => report('too many')()}
        onDecrementDisabledPressed={() => report('too few')()}
        a11y={{
          increment: { accessibilityLabel: 'more', accessibilityHint: '' },
          decrement: { accessibilityLabel: 'fewer', accessibilityHint: '' },
        }}
      />,
    );
    fireEvent.press(screen.getByRole('button', { name: 'more' }));
    fireEvent.press(screen.getByRole('button', { name: 'fewer' }));
    expect(calls).toEqual([plus, minus]);
    expect(triggerHaptic).toHaveBeenCalledTimes(haptics);
  },
);
