import { mkdirSync, rmSync, writeFileSync } from 'node:fs';
import { join } from 'node:path';
import { pathToFileURL } from 'node:url';
import { expect, type Page, test } from '@playwright/test';
import { travellers } from '../../sandbox/profile/travellers';
import { createSandbox } from '../../sandbox/server';
import { morning } from '../planner';
import { controlSandbox } from '../sandbox';
import { compile } from './kit/compile';
import { newPhone, type Phone } from './kit/phone';
import { root } from './kit/root';
import { findScript } from './kit/script';

/* The script of a release carries a traveller from the first start to a ticket. A phone would show what lies in dist/screens then. */

test.describe.configure({ timeout: 300_000 });

async function keepPicture(phone: Phone, page: Page, folder: string, name: string) {
  const file = join(folder, `${name}.html`);
  writeFileSync(file, phone.draw());
  await page.setViewportSize(phone.window);
  await page.goto(pathToFileURL(file).href);
  await page.screenshot({ path: file.replace('html', 'png') });
}

const release = join(root, 'dist/phones');

/** Packages look whether these are there before they use them. */
const namesAskedFor = ['FinalizationRegistry', 'Image'];

for (const system of ['android', 'ios'] as const) {
  test(`the release for ${system} sells a ticket`, async ({ page }) => {
    const services = createSandbox();
    const sandbox = controlSandbox(await services.listen(0));
    await sandbox.setOrderClock(morning);
    const phone = await newPhone({ system, folder: release, sandboxAddress: sandbox.address });
    const namesTaken = compile(findScript(release, system));
    const { press, see, type } = phone;

    const folder = join(root, 'dist/screens', system);
    rmSync(folder, { recursive: true, force: true });
    mkdirSync(folder, { recursive: true });
    let count = 0;
    const layoutFaults: string[] = [];
    const step = (name: string, work: () => Promise<unknown>) =>
      test.step(name, async () => {
        await work();
        await phone.rest();
        count++;
        await keepPicture(phone, page, folder, `${String(count).padStart(2, '0')}-${name}`);
        layoutFaults.push(...phone.layoutFaults().map((fault) => `${name}: ${fault}`));
      });
    const choose = async (field: RegExp, place: string) => {
      await type(field, place);
      await press(place);
    };

    try {
      await step('welcome', async () => {
        phone.start();
        await see('Continue');
      });
      await step('home', () => press('Continue'));
      await step('trips', async () => {
        await press(/^From:/);
        await choose(/^Search departure/, 'Naskerra');
        await press(/^To:/);
        await choose(/^Search destination/, 'Zevrany');
        await see('Later trains');
      });
      await step('trip', async () => {
        await press(await phone.seeTestId('routeplanner.trips.list.item'));
        await see('Buy a ticket');
      });
      await step('board', async () => {
        if (system === 'android') phone.native().goBack();
        else await press('Back');
        await see('Later trains');
        await press(/^Stations/);
        await choose(/^Search for a station/, 'Quelmar');
        await see('Departures');
      });
      await step('account', async () => {
        await press(/^My ORVEL/);
        await press('Log in');
        await phone.logIn(travellers.withOneCard);
        await see('Log out');
      });
      await step('products', async () => {
        await press(/^Purchases/);
        await press('New purchase');
        await press(/^From:/);
        await choose(/^Search departure/, 'Naskerra');
        await choose(/^Search arrival/, 'Zevrany');
        // The last one in sight: a bike ticket.
        await press('Increment');
      });
      await step('checkout', async () => {
        await press('View basket');
        await press(/^I accept the/);
      });
      await step('payment methods', () => press(/^Pay €/));
      await step('payment', async () => {
        await press('Payment method Girolane');
        await press(/^Pay €/);
        await see('Please confirm');
      });
      await step('thanks', async () => {
        await phone.webPageGoesTo(await sandbox.pressOnPaymentPage('confirm'));
        await see('Thank you for your purchase!');
      });
      await step('ticket after a restart', async () => {
        phone.start();
        await press(/^Purchases/);
        await see('Bike ticket');
      });
      await step('link', async () => {
        phone.start('velmora://query?departure=Naskerra&destination=Zevrany&time=09:00');
        await see('09:28');
      });
      await step('home without a connection', async () => {
        phone.setOnline(false);
        phone.start();
        await see('Add a place');
      });
      const globals = phone.globals();
      const missing = (await namesTaken).filter(
        (name) => !(name in globals) && !namesAskedFor.includes(name),
      );
      expect.soft(missing, 'names that the phone lacks').toEqual([]);
    } finally {
      phone.end();
      await services.close();
      expect.soft([...phone.complaints], 'what a phone refuses').toEqual([]);
      expect.soft(layoutFaults, 'what its layout spoils').toEqual([]);
    }
  });
}
