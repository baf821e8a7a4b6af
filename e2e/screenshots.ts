import { join } from 'node:path';
import type { Locator, Page } from '@playwright/test';
import { untilFadedIn } from './fadedIn';
import { test } from './fixtures';
import { logIn, travellers } from './login';
import { button, openTab } from './parts';
import { places, planTrip, setClockToMorning, tripRows } from './planner';
import { chooseForTile } from './tiles';

/*
 * The README's pictures. Clock, position and news are fixed, so that only what has changed looks different;
 * a ticket alone has new codes every time.
 */

const oskavell = { latitude: 45.001, longitude: -33.2 };

test.use({
  viewport: { width: 360, height: 720 },
  deviceScaleFactor: 2,
  permissions: ['geolocation'],
  geolocation: oskavell,
});

test.beforeEach(async ({ page, sandbox }) => {
  await sandbox.setSituations({
    traffic: 'onTime',
    trains: {
      IC2107: { delay: 6 },
      IC2112: { delay: 4, occupancy: 2 },
      IC2213: { occupancy: 1 },
      IC2309: { cancelled: true },
      IC2311: { delay: 3, occupancy: 2 },
      IC2313: { cancelled: true },
    },
  });
  await setClockToMorning(page);
});

async function take(page: Page, name: string, landmark: Locator) {
  await untilFadedIn(landmark);
  const path = join(__dirname, '..', 'docs', 'screenshots', `${name}.webp`);
  await page.screenshot({ path, quality: 85, animations: 'disabled' });
}

test('home', async ({ page }) => {
  await page.goto('/');
  for (const [shortcut, place] of [
    ['Home', 'Quelmar'],
    ['Work', 'Zevrany'],
    ['Add a shortcut', 'Lunèvra'],
  ] as const) {
    await button(page, shortcut).press('Enter');
    await chooseForTile(page, place, place);
  }
  // Once a shortcut was used, the hand that shows how has gone.
  await button(page, 'Home').press('Enter');
  await button(page, 'Back').click();
  await take(page, 'home', button(page, 'Add a shortcut'));
});

test('trips', async ({ page }) => {
  await planTrip(page, 'Naskerra', 'Zevrany');
  // The last one in the picture: the rows fade in one batch after another.
  await take(page, 'trips', tripRows(page).nth(5));
});

test('trip', async ({ page }) => {
  await page.emulateMedia({ colorScheme: 'dark' });
  await planTrip(page, 'Naskerra', 'Yndaal');
  await tripRows(page).first().click();
  await button(page, 'Journey info').last().click();
  await take(page, 'trip', places(page, /stop at/).last());
});

test('board', async ({ page }) => {
  await page.goto('/stboard?stationName=Oskavell-Centraal');
  await take(page, 'board', page.getByRole('button', { name: 'IC 2107:' }));
});

test('ticket', async ({ page, sandbox }) => {
  await sandbox.giveTickets(travellers.withOneCard, ['2031-04-09']);
  await logIn(page);
  await openTab(page, /^Purchases/);
  await take(page, 'ticket', button(page, 'Ticket QR Code'));
});
