import type { Page } from '@playwright/test';
import { expect, test } from './fixtures';
import { logIn } from './login';
import { button, heading, openTab } from './parts';
import { setClockToMorning } from './planner';
import {
  addTicket,
  chooseStation,
  chooseStations,
  expectInBasket,
  openPurchase,
  product,
  recordQuoteRequests,
  removeTicket,
  startPurchase,
} from './purchase';
import { readDeciphered } from './storedState';

const radio = (page: Page, name: string) => page.getByRole('radio', { name });
const options = (page: Page) => button(page, /^\w+ class,/);

async function pickDay(page: Page, field: string, day: string) {
  await button(page, new RegExp(`^${field},`)).click();
  await page.getByRole('gridcell', { name: day }).click();
  await expect(page.getByRole('dialog')).toBeHidden();
}

test.describe('the station search', () => {
  test('goes from the departure on to the destination, and a double press closes no more than both', async ({
    page,
  }) => {
    await openPurchase(page);
    await button(page, /^From:/).click();
    await expect(page.getByText('Please select your departure station.')).toBeVisible();
    await expect(page.getByLabel('Search departure')).toBeFocused();
    await page.keyboard.type('cite ebr');
    await button(page, 'Cité Ébrane').press('Enter');

    await expect(page.getByLabel('Search arrival')).toBeFocused();
    await page.keyboard.type('nowhere');
    await expect(page.getByRole('alert').getByText('We could not find any matching location.')).toBeVisible();
    await page.getByLabel('Search arrival').fill('brask ondre');
    await button(page, 'Brask-Ondre').evaluate((row: HTMLElement) => [row.click(), row.click()]);

    await expect(button(page, /^From:.*Cité Ébrane/)).toBeVisible();
    await expect(button(page, /^To:.*Brask-Ondre/)).toBeVisible();
    await expect(product(page, 'Standard ticket')).toBeVisible();
  });

  test('keeps its text through a reload, and later needs no answer to offer the stations', async ({
    page,
    sandbox,
  }) => {
    await sandbox.setSituations({ services: { sales: 'failing' } });
    await openPurchase(page);
    await button(page, /^From:/).click();
    await page.getByLabel('Search departure').fill('quel');
    await expect(button(page, 'Reload')).toBeVisible();
    await sandbox.setSituations({});
    await button(page, 'Reload').click();
    await expect(button(page, 'Quelmar')).toBeVisible();

    await sandbox.setSituations({ services: { sales: 'slow' }, slowSeconds: 30 });
    await page.clock.fastForward('02:00');
    await button(page, 'Quelmar').click();
    await page.getByLabel('Search arrival').fill('zev');
    await expect(page.getByRole('main').getByText('Looking up train stations...')).toBeVisible();
    await chooseStation(page, 'arrival', 'Zevrany');
    await expect(button(page, /^To:.*Zevrany/)).toBeVisible();
  });
});

test('a ticket is read about and counted with the keyboard alone', async ({ page }) => {
  await openPurchase(page);
  await chooseStations(page);
  const name = button(page, 'Standard ticket');
  await name.press('Enter');
  await expect(name).toHaveAttribute('aria-expanded', 'true');
  for (const key of ['Tab', 'Enter', 'Enter', 'Space', 'Tab', 'Enter']) await page.keyboard.press(key);
  await expectInBasket(page, 2);

  for (const key of ['Enter', 'Enter']) await page.keyboard.press(key);
  const minus = product(page, 'Standard ticket').getByRole('button', { name: 'Decrement' });
  await expect(minus).toBeDisabled();
  await expect(minus).toBeFocused();
  await page.keyboard.press('Tab');
  await expect(page.getByRole('link', { name: 'More info' })).toBeFocused();
});

test('the options count only after "Done", and with a basket only after a second yes', async ({ page }) => {
  await openPurchase(page);
  await chooseStations(page);
  await addTicket(page);
  const requests = recordQuoteRequests(page);

  for (const [leave, answer] of [['Back'], ['Done', 'Cancel'], ['Done', 'Continue']] as const) {
    await expect(options(page)).toHaveAccessibleName('2nd class,Single,Departs on 09/04/2031');
    await options(page).click();
    await expect(radio(page, 'Second class')).toBeChecked();
    await expect(button(page, /^Return date/)).toBeHidden();
    await radio(page, 'First class').press('Space');
    await radio(page, 'Return ticket').click();
    await pickDay(page, 'Departure date', 'Tuesday 15 April 2031');
    await expect(button(page, 'Return date, 15/04/2031')).toBeVisible();
    await pickDay(page, 'Return date', 'Thursday 17 April 2031');
    await button(page, leave).click();
    if (answer) await button(page, answer).click();
  }
  await expect(options(page)).toHaveAccessibleName(/^1st class,Return,.*15\/04\/2031.*17\/04\/2031/);
  await expectInBasket(page, 1);
  expect(requests).toMatchObject([{ travelDate: '2031-04-15', returnDate: '2031-04-17' }]);

  await openTab(page, 'Others');
  await options(page).click();
  await expect(page.getByRole('radio')).toHaveCount(2);
  await expect(button(page, /^Return date/)).toBeHidden();
});

test.describe('a car park', () => {
  const carParks = (page: Page, name: string) => button(page, `${name} station parking spots`);
  const lot = (page: Page, name: string) => page.getByRole('checkbox', { name });

  async function searchCarPark(page: Page) {
    await openTab(page, 'Others');
    await addTicket(page, 'Station parking');
    await expect(heading(page, 'Please select a parking')).toBeVisible();
  }

  test('that is full today goes into the basket for Saturday, and is suggested after a restart', async ({
    page,
  }) => {
    await setClockToMorning(page);
    await logIn(page);
    await startPurchase(page);
    await searchCarPark(page);
    await page.getByRole('searchbox').fill('lunev');
    await expect(carParks(page, 'Lunèvra')).toContainText('No more spots available for 09/04/2031');
    await carParks(page, 'Lunèvra').click();
    await expect(lot(page, 'Open-air car park. Sorry, Full')).toBeDisabled();

    await pickDay(page, 'Date', 'Saturday 12 April 2031');
    const openAir = lot(page, 'Open-air car park, for the price of 2.40');
    await openAir.click();
    await button(page, /^Date,/).click();
    await page.keyboard.press('Escape');
    await expect(button(page, 'Add to Basket')).toBeDisabled();
    await openAir.press('Space');
    await button(page, 'Add to Basket (€ 2.40)').click();
    await expectInBasket(page, 1);
    await expect(product(page, 'Station parking').getByText('1', { exact: true })).toBeVisible();
    await removeTicket(page, 'Station parking');
    await expectInBasket(page, 0);

    await expect.poll(() => readDeciphered(page, 'storage')).toContain('"suggestedParking":[{');
    // On Saturday, when it has room.
    await page.clock.setSystemTime(new Date(2031, 3, 12, 8));
    await page.goto('/');
    await startPurchase(page);
    await searchCarPark(page);
    await expect(heading(page, 'Suggestions')).toBeVisible();
    await expect(carParks(page, 'Lunèvra')).toHaveText(['Lunèvra', 'Lunèvra']);
  });

  test('offers a reload for its list and for its prices', async ({ page, sandbox }) => {
    await openPurchase(page);
    await openTab(page, 'Others');
    await expect(button(page, /^Log in to your/)).toBeVisible();
    for (const step of [() => searchCarPark(page), () => carParks(page, 'Zevrany').click()]) {
      await sandbox.setSituations({ services: { sales: 'failing' } });
      await step();
      await expect(button(page, 'Reload')).toBeVisible();
      await sandbox.setSituations({});
      await button(page, 'Reload').click();
      await expect(page.getByRole('progressbar').or(button(page, 'Reload'))).toBeHidden();
    }
    await lot(page, 'Open-air car park').click();
    await lot(page, 'Parking garage').click();
    await expect(page.getByRole('checkbox', { checked: true })).toHaveAccessibleName(/^Parking garage/);
    await lot(page, 'Parking garage').click();
    await expect(button(page, 'Add to Basket')).toBeDisabled();
  });
});
