import type { Locator, Page } from '@playwright/test';
import { troubles } from '../sandbox/situations';
import { favourites, openFavourites, starTrip } from './favourites';
import { expect, test } from './fixtures';
import { logIn, travellers, untilCardsAreSaved } from './login';
import { button } from './parts';
import { planTrip } from './planner';
import { addTicket, chooseStations, product, startPurchase, terms, viewBasket } from './purchase';
import { field, placeRow } from './tiles';

const traveller = travellers.withVouchers;
const tab = (page: Page, name: string | RegExp) => page.getByRole('tab', { name });
const failure = (page: Page) => page.getByRole('alert', { name: /went wrong|problem|too long|could not/ });

/** Moves the page's clock on until the app has given up waiting for its services. */
const expectInTheEnd = (page: Page, sign: Locator) =>
  expect(async () => {
    await page.clock.fastForward(5000);
    await expect(sign).toBeVisible({ timeout: 500 });
  }).toPass({ timeout: 30_000 });

/** What is fetched for a screen: by which service, how the traveller comes there, and what is seen of it. */
const fetched: {
  service: string;
  arrive?: (page: Page) => Promise<void>;
  open: (page: Page) => Promise<void>;
  content: (page: Page) => Locator;
}[] = [
  {
    service: 'planner',
    open: async (page) => {
      await button(page, 'Add a shortcut').click();
      await field(page).fill('zevr');
    },
    content: (page) => placeRow(page, 'Zevrany'),
  },
  {
    service: 'stations',
    open: async (page) => {
      await tab(page, 'Stations').click();
      await field(page).fill('obri');
      await button(page, 'Obrinde').click();
    },
    content: (page) => page.getByTestId('stations.board'),
  },
  {
    service: 'sales',
    open: async (page) => {
      await tab(page, /^Purchases/).click();
      await tab(page, 'Vouchers').click();
    },
    content: (page) => button(page, 'Use this voucher').first(),
  },
  {
    service: 'sales',
    arrive: async (page) => {
      await tab(page, 'Active').click();
      await startPurchase(page);
    },
    open: (page) => tab(page, /^Others/).click(),
    content: (page) => product(page, 'Station parking'),
  },
  {
    service: 'payments',
    arrive: async (page) => {
      await tab(page, 'Tickets').click();
      await chooseStations(page);
      await addTicket(page);
    },
    open: (page) => viewBasket(page).click(),
    content: terms,
  },
];

test.slow();

for (const trouble of troubles.filter((one) => one !== 'losesOne')) {
  test(`with services that are ${trouble}, what is saved stays in sight, and no screen waits for ever`, async ({
    page,
    sandbox,
  }) => {
    const putInTrouble = (...services: string[]) =>
      sandbox.setSituations({
        services: Object.fromEntries(services.map((name) => [name, trouble])),
        slowSeconds: 600,
      });
    await sandbox.giveTickets(traveller, ['2031-04-09']);
    await planTrip(page, 'Quelmar', 'Zevrany');
    await starTrip(page);
    await logIn(page, traveller);
    await tab(page, /^Purchases/).click();
    await expect(button(page, 'Ticket QR Code').first()).toBeVisible();
    await untilCardsAreSaved(page);

    const all = ['planner', 'stations', 'alerts', 'identity', 'profile', 'sales', 'payments', 'provider'];
    await putInTrouble(...all, 'inbox', 'remote-config', 'log');
    await page.goto('/');
    await expectInTheEnd(page, tab(page, 'Home'));
    await openFavourites(page);
    await expectInTheEnd(page, favourites(page).getByText('08:04'));
    await tab(page, /^Purchases/).click();
    await expectInTheEnd(page, button(page, 'Ticket QR Code').first());
    await tab(page, /^My ORVEL/).click();
    await expectInTheEnd(page, button(page, 'Log out'));

    await sandbox.setSituations({});
    await page.goto('/');
    for (const { service, arrive, open, content } of fetched) {
      await sandbox.setSituations({});
      await arrive?.(page);
      await putInTrouble(service);
      await open(page);
      await expectInTheEnd(page, failure(page));
      await sandbox.setSituations({});
      await button(page, 'Reload').click();
      await expect(content(page)).toBeVisible();
    }
  });
}
