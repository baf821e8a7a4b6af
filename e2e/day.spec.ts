import type { Locator, Page } from '@playwright/test';
import { favourites, openFavourites, starTrip } from './favourites';
import { expect, test } from './fixtures';
import { untilKept } from './keptFiles';
import { logIn, travellers } from './login';
import { button, openTab } from './parts';
import { places, setClockToMorning, tripRows } from './planner';
import {
  addTicket,
  expectThanks,
  goToCheckout,
  payOnProviderPage,
  payWith,
  skipValidation,
} from './purchase';
import { scanCode } from './scanCode';
import { readDeciphered } from './storedState';
import { field, placeRow } from './tiles';

test.use({ serviceWorkers: 'allow' });

const traveller = travellers.withOneCard;
const quiet = { traffic: 'onTime', orderSeconds: 0 } as const;

async function choosePlace(page: Page, end: 'From' | 'To', name: string) {
  await button(page, new RegExp(`^${end}:`)).click();
  await field(page).fill(name);
  await placeRow(page, name).click();
}

/** The row tells the delay, and leads to the train that has it. */
async function openLateTrip(row: Locator) {
  const page = row.page();
  await expect(row).toHaveText(/^08:04.*\+7/);
  await expect(row).toHaveAccessibleName(/^Departure 7 minutes late, at 08:11\./);
  await row.hover();
  await row.click();
  await expect(places(page, /Departure from Quelmar/)).toHaveText(/08:04\+7/);
  await expect(button(page, /^IC 2112 to/)).toBeVisible();
}

test('one day: a trip is planned, kept, late everywhere alike, and paid; its ticket shows offline, and a logout leaves nothing', async ({
  page,
  context,
  sandbox,
}) => {
  test.setTimeout(240_000);
  await sandbox.setSituations(quiet);
  await context.grantPermissions(['notifications']);
  await setClockToMorning(page);
  await logIn(page, traveller);

  await openTab(page, 'Home');
  await choosePlace(page, 'From', 'Quelmar');
  await choosePlace(page, 'To', 'Zevrany');
  await starTrip(page);

  await sandbox.setSituations({ ...quiet, trains: { IC2112: { delay: 7 } } });
  await button(page, 'Refresh').click();
  await openLateTrip(tripRows(page).first());

  await openTab(page, 'Stations');
  await field(page).fill('Quelmar');
  await button(page, 'Quelmar').first().click();
  await expect(page.getByRole('button', { name: /^IC 2112:/ })).toHaveText(/^08:04\+7/);

  await openFavourites(page);
  await openLateTrip(favourites(page).locator(tripRows(page)));
  await button(page, 'Buy a ticket').click();
  await addTicket(page);
  await goToCheckout(page);
  await payWith(page, 'Girolane');
  await payOnProviderPage(page);
  await skipValidation(page);
  await expectThanks(page);
  await button(page, 'Go to purchases').click();
  await expect(button(page, 'Ticket QR Code')).toBeVisible();
  const ticket = String((await sandbox.readOrders())[0]?.receivables[0]?.ticketNumber);
  const personal = [traveller.firstname, traveller.lastname, traveller.email, ticket, 'refreshToken'];
  const findKept = async () => {
    const kept = [await readDeciphered(page, 'storage'), await readDeciphered(page, 'secureStore')].join();
    return personal.filter((text) => kept.includes(text));
  };
  await expect.poll(findKept).toEqual(personal);
  await untilKept(page);

  await context.setOffline(true);
  expect((await page.goto('/'))?.fromServiceWorker()).toBe(true);
  await openTab(page, 'Purchases 1 item');
  await button(page, 'Ticket QR Code').click();
  await expect.poll(() => scanCode(page)).toContain(`VELMORA ${ticket}`);
  await button(page, 'Close').click();

  await openTab(page, 'My ORVEL');
  await expect(page.getByText(`${traveller.firstname} ${traveller.lastname}`)).toBeVisible();
  await button(page, 'Log out').click();
  await expect(button(page, 'Log in')).toBeVisible();
  await openTab(page, 'Purchases');
  await expect(page.getByText('Log in to My ORVEL to see your valid tickets.')).toBeVisible();
  // The favourites are the phone's.
  await openFavourites(page);
  await expect(favourites(page)).toHaveCount(1);
  await expect.poll(findKept).toEqual([]);
});
