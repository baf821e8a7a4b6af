import { fireEvent, screen, within } from '@testing-library/react-native';
import type { ReactNode } from 'react';
import { travellers } from '../../sandbox/profile/travellers';
import {
  choosePlace,
  heading,
  logIn,
  openTab,
  pageGoesTo,
  payWith,
  phone,
  press,
  pullDown,
  sandbox,
  startAtHome,
  system,
  tripRows,
} from './kit';

// With three tabs in use, frozen screens would keep a journey busy for ever: here they are only hidden.
jest.mock('@/navigation/root/Freeze', () => {
  const { createElement } = require('react');
  const { View } = require('react-native');
  return {
    Freeze: ({ isFrozen, children }: { isFrozen: boolean; children: ReactNode }) =>
      createElement(View, { style: isFrozen && { display: 'none' } }, children),
  };
});

const traveller = travellers.withOneCard;
const quiet = { traffic: 'onTime', orderSeconds: 0 } as const;

async function expectLateTrip() {
  const [row] = await tripRows();
  expect(row).toHaveTextContent(/^08:04.*\+7/);
  expect(row).toHaveAccessibleName(/^Departure 7 minutes late, at 08:11\./);
}

test('one day: a trip is planned, kept, late everywhere alike, and paid; its ticket shows offline, and a logout leaves nothing', async () => {
  await sandbox.setSituations(quiet);
  await startAtHome();
  await openTab(/^My ORVEL/);
  await logIn(traveller);
  await screen.findByText('Log out');

  await openTab(/^Home/);
  await choosePlace(/^From:/, 'Quelmar');
  await choosePlace(/^To:/, 'Zevrany');
  await tripRows();
  const [star] = screen.getAllByRole('button', { name: 'Add to favourites' });
  if (star) await press(star);
  await press('Submit');
  await screen.findByRole('button', { name: 'Edit favourite' });

  await sandbox.setSituations({ ...quiet, trains: { IC2112: { delay: 7 } } });
  await pullDown();
  await expectLateTrip();

  await openTab(/^Favourites/);
  await expectLateTrip();
  await openTab(/^Stations/);
  fireEvent.changeText(await screen.findByRole('searchbox'), 'Quelmar');
  // Nearby, and among the results.
  const [station] = await screen.findAllByRole('button', { name: 'Quelmar' });
  if (station) await press(station);
  expect(await screen.findByLabelText(/^IC 2112:/)).toHaveTextContent(/^08:04.*\+7/);

  await openTab(/^Favourites/);
  await press(screen.getByText('08:04'));
  await screen.findByRole('button', { name: /^IC 2112 to/ });
  await press('Buy a ticket');
  const ticket = await screen.findByLabelText(/^Standard ticket\./);
  await press(within(ticket).getByLabelText('Increment', { includeHiddenElements: true }));
  await press('View basket');
  await payWith('Girolane');
  await heading('Please confirm');
  await pageGoesTo(await sandbox.pressOnPaymentPage('confirm'));
  await heading('Thank you for your purchase!');
  const [order] = await sandbox.readOrders();
  const ticketNumber = String(order?.receivables[0]?.ticketNumber);

  await phone.setOnline(false);
  await phone.start();
  await openTab(/^Purchases/);
  await screen.findByText(`Ticket code: ${ticketNumber}`);
  await press('Ticket QR Code');
  expect(system.brightness).toBe(1);
  await press('Close');

  await openTab(/^My ORVEL/);
  await screen.findByText(`${traveller.firstname} ${traveller.lastname}`);
  const secrets = () => [...system.keychain.values()].join();
  expect(secrets()).toContain('refreshToken');
  await press('Log out');
  await screen.findByRole('button', { name: 'Log in' });
  await phone.start();
  await openTab(/^Purchases/);
  await screen.findByText('Log in to My ORVEL to see your valid tickets.');
  // The favourites are the phone's.
  await openTab(/^Favourites/);
  expect(await tripRows()).toHaveLength(1);
  expect(secrets()).not.toContain('refreshToken');
});
