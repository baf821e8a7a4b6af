/*
 * Renders the picker with the sample passes, presses every row by its description and compares the
 * ids that reach onSelect with those expected. The store holds only the screen reader flag, and
 * the list must come out the same with it on or off.
 */
import { samplePasses } from '@catalogue/examples/passes';
import { at } from '@catalogue/examples/trips';
import { configureStore } from '@reduxjs/toolkit';
import { fireEvent, render, screen } from '@testing-library/react-native';
import { Provider } from 'react-redux';
import { PortalHost } from '@/designSystem';
import { PassPicker } from './PassPicker';

jest.mock(
  'react-native-safe-area-context',
  () => jest.requireActual('react-native-safe-area-context/jest/mock').default,
);
// Descriptions such as "expires in 11 days" depend on the current time, so the clock is fixed.
jest.useFakeTimers({ now: at('07:00') });

const texts = ['7 rides - expires in 3 months', 'expires in 11 days', '10 rides - Valid from 1 July 2031'];

test.each([
  [at('08:00'), false, ['Ten rides', 'Month pass']],
  [at('08:00'), true, ['Ten rides', 'Month pass']],
  [at('08:00', '2031-05-02'), false, ['Ten rides']],
])('offers the passes that hold when the trip starts (%#)', (tripStart, screenReaderEnabled, usable) => {
  const onSelect = jest.fn();
  render(
    <Provider store={configureStore({ reducer: () => ({ app: { screenReaderEnabled } }) })}>
      <PortalHost>
        <PassPicker
          passes={samplePasses}
          tripStart={tripStart}
          visible
          onSelect={onSelect}
          onClose={jest.fn()}
        />
      </PortalHost>
    </Provider>,
  );
  // Rows that cannot be used are pressed too: a disabled row ignores the press, so its id must be
  // missing from the calls. In the last case three presses leave one id.
  for (const text of texts) fireEvent.press(screen.getByText(text));
  expect(onSelect.mock.calls.map(([{ id }]) => id)).toEqual(usable);
});
