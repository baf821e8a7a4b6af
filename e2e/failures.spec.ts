import { expect, test } from './fixtures';
import { button } from './parts';
import { planTrip, tripRows } from './planner';

test.beforeEach(({ sandbox }) => sandbox.setSituations({ traffic: 'onTime' }));

test('a note without a text costs only itself', async ({ page }) => {
  const Notes = { Note: [{ key: 'I', type: 'I' }, { value: 'Bicycles welcome' }] };
  await page.route('**/planner/journey?*', async (route) => {
    const response = await route.fetch();
    const list = await response.json();
    const Trip = list.Trip.map((trip: object) => ({ ...trip, Notes }));
    await route.fulfill({ response, json: { ...list, Trip } });
  });
  await planTrip(page, 'Quelmar', 'Zevrany');

  await expect(tripRows(page)).toHaveCount(6);
  await expect(page.getByText('Bicycles welcome')).toHaveCount(6);
});

test('one lost question is asked again, without a word', async ({ page, sandbox }) => {
  await sandbox.setSituations({ traffic: 'onTime', services: { planner: 'losesOne' } });
  await planTrip(page, 'Quelmar', 'Zevrany');
  await expect(tripRows(page)).toHaveCount(6);
});

test('a screen that fails is reported, and can be left or tried again', async ({ page, sandbox }) => {
  await sandbox.setSituations({ traffic: 'onTime', trains: { IC2311: { legMessages: ['brokenLift'] } } });
  await planTrip(page, 'Naskerra', 'Zevrany');
  // No answer breaks a screen, so the browser does: it fails where the leg's message is taken apart.
  const breakage = await page.evaluateHandle(() => {
    const { matchAll } = String.prototype;
    String.prototype.matchAll = function (pattern) {
      if (this.includes('Lift out of order')) throw new Error('Broken on purpose');
      return matchAll.call(this, pattern);
    };
    return { mend: () => void Object.assign(String.prototype, { matchAll }) };
  });

  await tripRows(page).first().click();
  await expect(page.getByRole('heading', { name: 'Page unavailable' })).toBeFocused();
  await expect(page.getByRole('tab', { name: 'Home' })).toBeVisible();
  await expect.poll(() => sandbox.readLog('crashReporting')).toContain('Drawing Trip: Broken on purpose');

  await button(page, 'Back').last().click();
  await tripRows(page).first().click();
  await expect(button(page, 'Try again')).toBeVisible();
  await breakage.evaluate(({ mend }) => mend());
  await button(page, 'Try again').click();
  await expect(page.getByText('Lift out of order')).toBeVisible();
});
