/*
 * Checks that the contact card and both forms of the contact panel open the right address for each
 * of their buttons. Each case renders its element with a store, safe area metrics and a portal
 * host, then presses the buttons one by one. The link functions are replaced, so nothing is really
 * opened.
 */
import { fireEvent, render, screen, waitFor } from '@testing-library/react-native';
import type { ReactNode } from 'react';
import { SafeAreaProvider } from 'react-native-safe-area-context';
import { Provider } from 'react-redux';
import { PortalHost } from '@/designSystem';
import { links } from '@/platform/links';
import { createStore } from '@/store/root/store';
import { ContactSupportModal } from './ContactSupportModal';
import { ContactSupportView } from './ContactSupportView';

/**
 * With fixed metrics SafeAreaProvider renders its children at once, instead of waiting for a
 * native measurement that does not come in a test.
 */
const metrics = {
  frame: { x: 0, y: 0, width: 400, height: 800 },
  insets: { top: 0, left: 0, right: 0, bottom: 0 },
};
const onRequestClose = jest.fn();
/**
 * Letters may follow `tel`, so both `tel:` and `telprompt:` match.
 */
const call = expect.stringMatching(/^tel\w*:\+99977010101$/);
const messenger = 'https://messages.example/orvel.fr';

beforeEach(() => jest.useFakeTimers());
// Puts the replaced link functions back, so no case inherits them from the one before.
afterEach(() => jest.restoreAllMocks());

// Each case has a name, the element to render and a map from button label to expected address.
test.each<[string, ReactNode, Record<string, string>]>([
  [
    'the card',
    <ContactSupportView key="card" />,
    { 'By phone': call, 'Via Messenger': messenger, 'Via WhatsApp': 'https://chat.example/orvel' },
  ],
  [
    'the panel',
    <ContactSupportModal key="panel" isModalVisible onRequestClose={onRequestClose} />,
    { 'By phone': call, 'On Messenger': messenger },
  ],
  [
    'the panel for a refund',
    <ContactSupportModal key="refund" isModalVisible onRequestClose={onRequestClose} shouldOpenRefundLink />,
    {
      'By phone': call,
      'Fill the refund form':
        'https://www.orvel.example/en/support/forms/reimbursement-compensation/other-reason',
    },
  ],
])('%s opens each of its ways, and stays', async (_, contact, ways) => {
  // Each address counts as one that can be opened, and `open` merely records what it was given.
  jest.spyOn(links, 'canOpen').mockResolvedValue(true);
  const open = jest.spyOn(links, 'open').mockResolvedValue();
  render(
    <Provider store={createStore()}>
      <SafeAreaProvider initialMetrics={metrics}>
        <PortalHost>{contact}</PortalHost>
      </SafeAreaProvider>
    </Provider>,
  );

  // The count catches a way too many, which the loop below would miss. If the refund panel kept
  // its messenger row, there would be three matches instead of two.
  expect(screen.getAllByRole('button', { name: /^(By|Via|On|Fill) / })).toHaveLength(
    Object.keys(ways).length,
  );
  for (const [name, address] of Object.entries(ways)) {
    fireEvent.press(screen.getByRole('button', { name }));
    // Opening may follow the press asynchronously, hence the wait. The mock collects calls over
    // the whole loop, so only the latest one is compared.
    await waitFor(() => expect(open).toHaveBeenLastCalledWith(address));
  }
  expect(onRequestClose).not.toHaveBeenCalled();
});
