import { mkdirSync, writeFileSync } from 'node:fs';
import { join } from 'node:path';
import { pathToFileURL } from 'node:url';
import { expect, type Page, test } from '@playwright/test';
import { travellers } from '../../sandbox/profile/travellers';
import { createSandbox } from '../../sandbox/server';
import { controlSandbox } from '../sandbox';
import { newPhone, type Phone } from './kit/phone';
import { root } from './kit/root';

/* The script of a release carries a traveller from the first start to a ticket. A phone would show what lies in dist/screens then. */

test.describe.configure({ timeout: 300_000 });

async function keepPicture(phone: Phone, page: Page, name: string) {
  const folder = join(root, 'dist/screens');
  const file = join(folder, `${name}.html`);
  mkdirSync(folder, { recursive: true });
  writeFileSync(file, phone.draw());
  await page.setViewportSize(phone.window);
  await page.goto(pathToFileURL(file).href);
  await page.screenshot({ path: join(folder, `${name}.png`) });
}

for (const system of ['android', 'ios'] as const) {
  test(`the release for ${system} sells a ticket`, async ({ page }) => {
    const services = createSandbox();
    const sandbox = controlSandbox(await services.listen(0));
    const phone = await newPhone({ system, folder: 'dist/phones', sandboxAddress: sandbox.address });
    const { press, see, type } = phone;

    let count = 0;
    const layoutFaults: string[] = [];
    const step = (name: string, work: () => Promise<unknown>) =>
      test.step(name, async () => {
        await work();
        await phone.rest();
        count++;
        await keepPicture(phone, page, `${system}-${String(count).padStart(2, '0')}-${name}`);
        layoutFaults.push(...phone.layoutFaults().map((fault) => `${name}: ${fault}`));
      });
    const choose = async (end: RegExp, place: string) => {
      await press(end);
      await type(place);
      await press(place);
    };

    try {
      await step('welcome', async () => {
        phone.start();
        await see('Continue');
      });
      await step('home', () => press('Continue'));
      await step('trips', async () => {
        await choose(/^From:/, 'Naskerra');
        await choose(/^To:/, 'Zevrany');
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
        await type('Quelmar');
        await press('Quelmar');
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
        await choose(/^From:/, 'Naskerra');
        // The other end is asked for by itself.
        await type('Zevrany');
        await press('Zevrany');
        await press('Increment');
      });
      await step('checkout', async () => {
        await press('View basket');
        await press(/^I accept the/);
        await press(/^Pay €/);
      });
      await step('payment', async () => {
        await press(/^Payment method/);
      });
    } finally {
      phone.end();
      await services.close();
      expect.soft([...phone.complaints, ...layoutFaults]).toEqual([]);
    }
  });
}
