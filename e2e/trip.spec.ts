import { readFile } from 'node:fs/promises';
import type { Page } from '@playwright/test';
import { expect, test } from './fixtures';
import { button } from './parts';
import { places, planTrip, tripRows } from './planner';
import { doubleTextSize } from './textSize';

const quiet = { traffic: 'onTime' } as const;

const refresh = (page: Page) =>
  page
    .getByRole('button', { name: /refresh/i })
    .last()
    .click();

async function openFirstTrip(...search: Parameters<typeof planTrip>) {
  await planTrip(...search);
  const row = tripRows(search[0]).first();
  // If the row has to be scrolled into reach, that must be over before the press: it would break it off.
  await row.hover();
  await row.click();
}

test.beforeEach(({ sandbox }) => sandbox.setSituations(quiet));

test("shows a block for each leg, the stops of two at once, and a train's whole run", async ({
  page,
  sandbox,
}) => {
  await openFirstTrip(page, 'Naskerra', 'Zevrany');
  const toggles = button(page, 'Journey info');
  await expect(toggles).toHaveCount(2);

  await sandbox.setSituations({ ...quiet, services: { planner: 'slow' }, slowSeconds: 1 });
  await toggles.first().click();
  await toggles.last().press('Enter');
  await expect(page.getByText('No stops')).toBeVisible();
  await expect(places(page, /stop at/)).toHaveText([/Oscavelle-Central/, /Oscavelle-Nord/]);

  await button(page, /^IC 2311 to/).click();
  await expect(page.getByRole('heading', { name: 'IC 2311' })).toBeVisible();
  await expect(places(page, /stop at Cazumère/)).toBeVisible();
  await button(page, 'Back').click();
  await expect(toggles.last()).toHaveAttribute('aria-expanded', 'true');
});

test("the keyboard opens a message, and follows the message's link", async ({ page, context, sandbox }) => {
  await context.route('https://www.velmora.example/**', (route) => route.fulfill({ body: '' }));
  await sandbox.setSituations({ ...quiet, trains: { IC2311: { legMessages: ['brokenLift'] } } });
  await openFirstTrip(page, 'Naskerra', 'Zevrany');
  await page.getByRole('button', { name: /lift/i, expanded: false }).last().press('Enter');

  const opening = context.waitForEvent('page', { timeout: 15_000 });
  await page.getByRole('link').press('Enter');
  await expect(await opening).toHaveURL(/traffic\/brokenLift/);
});

test('a refresh brings the news to the ends and the stops, and leaves the list where it was', async ({
  page,
  sandbox,
}) => {
  await page.setViewportSize({ width: 400, height: 520 });
  await planTrip(page, 'Quelmar', 'Oskavell-Centraal');
  const row = tripRows(page).first();
  const scrolledBy = () =>
    row.evaluate((element) => {
      let list: Element | null = element;
      while (list && getComputedStyle(list).overflowY !== 'auto') list = list.parentElement;
      return list?.scrollTop ?? 0;
    });
  await row.hover();
  const before = await scrolledBy();
  await page.mouse.wheel(0, 30);
  await expect.poll(scrolledBy).toBe(before + 30);
  const rows = await tripRows(page).count();

  // A click would first scroll the whole row back into view.
  await row.dispatchEvent('click');
  await expect(row).toBeHidden();
  await button(page, 'Journey info').click();
  await expect(places(page, /stop at/).first()).toBeVisible();
  await sandbox.setSituations({ ...quiet, trains: { IC2112: { delay: 5, platform: '21' } } });
  await refresh(page);
  await expect(places(page, /Departure from Quelmar/)).toHaveText(/08:04\+5QuelmarPlatform 21/);
  await expect(places(page, /stop at/).first()).toContainText('+5');

  await page.goBack();
  await expect(row).toContainText('+5');
  await expect(tripRows(page)).toHaveCount(rows);
  await expect.poll(scrolledBy).toBe(before + 30);
});

test("a train's run that is opened again brings the news", async ({ page, sandbox }) => {
  await openFirstTrip(page, 'Quelmar', 'Oskavell-Centraal');
  await button(page, /^IC 2112 to/).click();
  await expect(places(page, /stop at Naskerra/)).toBeVisible();
  await page.goBack();
  await sandbox.setSituations({ ...quiet, trains: { IC2112: { delay: 12 } } });
  await refresh(page);
  await expect(places(page, /Departure from Quelmar/)).toContainText('+12');
  await button(page, /^IC 2112 to/).click();
  await expect(places(page, /12 minutes late, stop at Naskerra/)).toContainText('+12');
});

test('a second train that is cancelled is said to be: in the row, in its leg and all along its run', async ({
  page,
  sandbox,
}) => {
  await sandbox.setSituations({ ...quiet, trains: { IC2411: { cancelled: true } } });
  await planTrip(page, 'Naskerra', 'Zevrany');
  await expect(tripRows(page).first()).toHaveAccessibleName(/^Train cancelled.*IC train, IC train cancelled/);
  await expect(tripRows(page).first()).toContainText('Train cancelled');
  await tripRows(page).first().click();
  await expect(places(page, /^Train cancelled/)).toHaveCount(2);
  await button(page, /^IC 2411 to/).click();
  const stops = places(page);
  await expect(page.getByRole('heading', { name: 'IC 2411' })).toBeVisible();
  for (const stop of [stops.first(), stops.last()]) await expect(stop).toHaveText(/^Cancelled stop/);
});

test('a walk begins earlier for an early tram, and ends later after a late train', async ({
  page,
  sandbox,
}) => {
  await sandbox.setSituations({ ...quiet, trains: { TRAM27030: { delay: -4 }, IC2112: { delay: 45 } } });
  await openFirstTrip(page, 'Avenue Sabrune 108, Oscavelle', 'Rue Quendrel 24, Oscavelle');
  await expect(places(page, /^Walk/).first()).toContainText('08:06-4');
  await expect(places(page, /^4 minutes early\. Now leaving at 08:16/)).toContainText('08:20-4');

  await planTrip(page, 'Quelmar', 'Chemin Tessimar 15, Zevrany');
  await expect(tripRows(page).first()).toHaveAccessibleName(/Arrival 45 minutes late, at 10:17/);
  await tripRows(page).first().click();
  await expect(page.getByText('Chemin Tessimar 15, Zevrany').last()).toBeVisible();
  await expect(places(page).last()).toContainText('09:32+45');
});

test('a refresh that is refused says so and keeps the trip', async ({ page, sandbox }) => {
  await openFirstTrip(page, 'Quelmar', 'Oskavell-Centraal');
  await expect(button(page, 'Buy a ticket')).toBeEnabled();
  await sandbox.setSituations({ ...quiet, reconstruction: 'refused' });
  await refresh(page);
  await expect(page.getByText('We could not load your journey.')).toBeVisible();
  await expect(places(page, /Departure from Quelmar/)).toBeVisible();
});

test('a trip is copied as a text, and saved as an event with its times', async ({ page, context }) => {
  await context.grantPermissions(['clipboard-read', 'clipboard-write']);
  await page.addInitScript(() => Reflect.deleteProperty(Navigator.prototype, 'share'));
  await openFirstTrip(page, 'Naskerra', 'Zevrany');

  await button(page, 'Share this journey').click();
  await button(page, 'Another way').click();
  await expect(page.getByRole('alertdialog')).toContainText('Your journey has been copied.');
  await button(page, 'Done').click();
  const lines = (await page.evaluate(() => navigator.clipboard.readText())).trimEnd().split(/\r?\n/);
  expect(lines).toHaveLength(21);
  expect([lines[0], lines[14], lines[20]]).toEqual([
    'Journey from Naskerra to Zevrany: 09/04/2031 at 08:06',
    'IC  2411 to  Zevrany',
    'Arrival 09/04/2031 09:01 Zevrany',
  ]);

  await button(page, 'Share this journey').click();
  const [download] = await Promise.all([
    page.waitForEvent('download'),
    button(page, 'In my calendar').click(),
  ]);
  const inUtc = (hour: number, minute: number) =>
    new Date(2031, 3, 9, hour, minute).toISOString().replace(/[-:]|\.000/g, '');
  expect(await readFile(await download.path(), 'utf8')).toContain(
    `DTSTART:${inUtc(8, 6)}\r\nDTEND:${inUtc(9, 1)}\r\n`,
  );
});

test('a trip 40 days ahead says from when it is on sale, also after a refresh', async ({ page, sandbox }) => {
  await openFirstTrip(page, 'Quelmar', 'Oskavell-Centraal', { date: '19-05-2031' });
  await expect(button(page, 'On sale from 19/04/2031')).toBeDisabled();
  await sandbox.setSituations({ ...quiet, trains: { IC2112: { platform: '21' } } });
  await refresh(page);
  await expect(places(page, /Departure from Quelmar/)).toContainText('Platform 21');
  await expect(button(page, 'On sale from 19/04/2031')).toBeDisabled();
  await expect(page.getByText(/up to 30 days ahead/).last()).toBeVisible();
});

test.describe('on a small phone, in German, with letters of twice the size', () => {
  test.use({ viewport: { width: 360, height: 740 }, locale: 'de-DE' });

  test('four legs, three messages and a bus fit, and no word of a place is cut', async ({
    page,
    sandbox,
  }) => {
    await doubleTextSize(page);
    await sandbox.setSituations({
      ...quiet,
      trains: {
        L4206: { replacedByBus: true, legMessages: ['works'] },
        IC2116: { tripMessages: ['storm'] },
        IC2219: { legMessages: ['brokenLift'] },
      },
    });
    await openFirstTrip(page, 'Quelmar-Strand', 'Tiramond-Haven', { time: '08:35' });
    await expect(button(page, 'Zwischenhalte')).toHaveCount(4);
    for (const name of [/Sturmwarnung/, /Bauarbeiten/, /Aufzug/, /^BUS 4206/]) {
      await button(page, name).click({ trial: true });
    }

    const texts = places(page, /Abfahrt ab|Ankunft:/)
      .locator('[aria-hidden]')
      .getByText(/\S/);
    const boxes = await texts.evaluateAll((all) =>
      all.map((text) => {
        const { right, height } = text.getBoundingClientRect();
        return {
          text: text.textContent,
          right,
          height,
          size: Number.parseFloat(getComputedStyle(text).fontSize),
        };
      }),
    );
    expect(boxes.length).toBeGreaterThanOrEqual(16);
    expect(boxes.filter(({ right, height, size }) => size < 28 || right > 360 || height > 2 * size)).toEqual(
      [],
    );
  });
});
