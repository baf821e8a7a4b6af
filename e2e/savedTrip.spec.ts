import type { Page } from '@playwright/test';
import { expect, test } from './fixtures';
import { button } from './parts';
import { places, setClockToMorning } from './planner';

const quiet = { traffic: 'onTime' } as const;

/** Both were saved on an earlier day. */
const at0804 = '2031-04-01|08:04|IC2112~7730001~7710001';
const at0834 = '2031-04-01|08:34|IC2114~7730001~7710001';

const openLink = (page: Page, context: string) =>
  page.goto(`/routeplanner/trip?reconCtx=${encodeURIComponent(btoa(context))}`);

const departure = (page: Page) => places(page, /Departure from Quelmar/);
const favouritesTab = (page: Page) => page.getByRole('tab', { name: 'Favourites' });

test.beforeEach(async ({ page, sandbox }) => {
  await sandbox.setSituations(quiet);
  await setClockToMorning(page);
});

test("a link opens today's run of its trip among the favourites, and the next link its own", async ({
  page,
  sandbox,
}) => {
  await sandbox.setSituations({ ...quiet, trains: { IC2112: { delay: 5 } } });
  await openLink(page, at0804);
  await expect(departure(page)).toContainText('08:04+5');
  // Last week's run could not be bought.
  await expect(button(page, 'Buy a ticket')).toBeEnabled();
  await expect(button(page, /favourite/i)).toBeVisible();

  await button(page, /^IC 2112 to/).click();
  await expect(page.getByRole('heading', { name: 'IC 2112' })).toBeVisible();
  await expect(favouritesTab(page)).toHaveAttribute('aria-selected', 'true');
  await button(page, 'Back').click();
  await expect(departure(page)).toBeVisible();
  await expect
    .poll(async () => (await sandbox.readLog('analytics')).match(/"TravelAlerts\/Trip"/g)?.length)
    .toBe(2);

  await openLink(page, at0834);
  await expect(departure(page)).toContainText('08:34');
  await button(page, 'Back').click();
  await expect(departure(page)).toBeHidden();
  await expect(favouritesTab(page)).toHaveAttribute('aria-selected', 'true');
});

for (const reconstruction of ['failing', 'empty', 'stalling'] as const) {
  test(`when the planner is ${reconstruction}, the trip can be asked for again`, async ({
    page,
    sandbox,
  }) => {
    await sandbox.setSituations({ ...quiet, reconstruction });
    const asked = page.waitForRequest('**/journey/recon?*');
    await openLink(page, at0804);
    await asked;
    if (reconstruction === 'stalling') await page.clock.fastForward(10_000);
    const reload = button(page, 'Reload');
    await expect(reload).toBeVisible();

    await sandbox.setSituations(quiet);
    await reload.click();
    await expect(departure(page)).toContainText('08:04');
  });
}
