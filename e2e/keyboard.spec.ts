import type { Page } from '@playwright/test';
import { checkAccessibility } from './accessibility';
import { expect, test } from './fixtures';
import { use } from './keys';
import { button } from './parts';
import { places, planTrip, setClockToMorning, tripRows } from './planner';

const home = 'Where would you like to go?';
const heading = (page: Page, name: string) => page.getByRole('main').getByRole('heading', { name });

async function expectArrival(page: Page, name: string) {
  await expect(heading(page, name)).toBeFocused();
  await expect(page).toHaveTitle(`${name} – Velmora`);
}

/** All that is announced from now on: the page keeps it only for a moment. */
async function listen(page: Page): Promise<string[]> {
  const heard: string[] = [];
  await page.exposeFunction('hear', (text: string) => heard.push(text));
  await page.addInitScript(() =>
    new MutationObserver((changes) => {
      for (const { target } of changes)
        if (target instanceof Element && target.ariaLive && target.textContent)
          Reflect.get(window, 'hear')(target.textContent);
    }).observe(document, { subtree: true, childList: true }),
  );
  return heard;
}

test("the keyboard alone leads from Home to a train's run and back", async ({ page, sandbox }) => {
  await sandbox.setSituations({ traffic: 'onTime' });
  const heard = await listen(page);
  await setClockToMorning(page);
  await page.goto('/');
  await expectArrival(page, home);

  const choose = async (end: RegExp, place: string, found: number) => {
    await use(button(page, end));
    await expect(page.getByRole('searchbox')).toBeFocused();
    heard.length = 0;
    await page.keyboard.type(place);
    await page.keyboard.press('Enter');
    await expect.poll(() => heard).toEqual([`Results found: ${found}`]);
    await expect(page.getByRole('searchbox')).toBeFocused();
    await use(button(page, `${place} station option`));
  };
  await choose(/^From:/, 'Naskerra', 1);
  await expect(button(page, 'From: Naskerra')).toBeFocused();
  await choose(/^To:/, 'Zevrany', 3);
  await expect.poll(() => heard).toContain('Results found: 6');
  await expectArrival(page, home);

  const time = button(page, /^Departure today/);
  await use(time);
  await expect(page.getByRole('dialog', { name: 'Select date' }).getByRole('radio').first()).toBeFocused();
  await page.keyboard.press('Escape');
  await expect(time).toBeFocused();

  const trip = tripRows(page).first();
  await use(trip);
  await expectArrival(page, 'Journey info');
  heard.length = 0;
  await use(button(page, 'Refresh').last());
  await use(button(page, 'Journey info').last());
  await expect(places(page, /stop at/).first()).toBeFocused();

  // The run has its heading only when its stops have come.
  await sandbox.setSituations({ traffic: 'onTime', services: { planner: 'slow' }, slowSeconds: 1 });
  const train = button(page, /^IC 2110 to/);
  await use(train, 'Shift+Tab');
  await expectArrival(page, 'IC 2110');
  await expect(heading(page, 'IC 2110')).not.toHaveCSS('outline-style', 'none');

  await use(button(page, 'Back'), 'Shift+Tab');
  await expect(train).toBeFocused();
  await expect(page).toHaveTitle(/^Journey info/);
  await use(button(page, 'Back'), 'Shift+Tab');
  await expect(trip).toBeFocused();
  await use(button(page, 'Back'), 'Shift+Tab');
  await expect(button(page, /^To:/)).toBeFocused();
  expect(heard, 'Only an answer to a search has results').toEqual([]);
});

test('a control that goes when it is used leaves the focus to the heading', async ({ page, sandbox }) => {
  await planTrip(page, 'Quelmar', 'Zevrany');
  await sandbox.setSituations({ services: { planner: 'failing' } });
  await use(button(page, 'Swap departure and destination'));
  await expect(button(page, 'Try again')).toBeVisible();
  await sandbox.setSituations({});
  await use(button(page, 'Try again'));
  await expect(tripRows(page).first()).toBeVisible();
  await expect(heading(page, home)).toBeFocused();
});

test('a screen that comes late takes the focus too, without a ring for a pointer', async ({ page }) => {
  let letScriptCome = () => {};
  const mayCome = new Promise<void>((resolve) => {
    letScriptCome = resolve;
  });
  await page.route('**/script-*.js', (route) => mayCome.then(() => route.continue()));
  await page.goto('/');
  await expectArrival(page, home);
  await expect(heading(page, home)).toHaveCSS('outline-style', 'none');

  await button(page, 'Travel options').click();
  await expect(page.getByRole('main')).toBeFocused();
  letScriptCome();
  await expectArrival(page, 'Travel options');
  await expect(heading(page, 'Travel options')).toHaveCSS('outline-style', 'none');
  await page.goBack();
  await expect(button(page, 'Travel options')).toBeFocused();

  const tabs = page.getByRole('navigation').getByRole('tab');
  await expect(tabs.last()).toHaveAttribute('aria-description', 'Tab 5 of 5');
  await tabs.last().click();
  await expect(page.getByRole('heading').first()).toBeFocused();
  await tabs.first().click();
  await expectArrival(page, home);
});

test('a fault on the way fails a journey, also when it has gone at the end', async ({ context }) => {
  const page = await context.newPage();
  const finishChecking = await checkAccessibility(page);
  await page.goto('/');
  await expectArrival(page, home);

  await page.getByRole('main').evaluate(async (screen) => {
    const nameless = screen.appendChild(document.createElement('div'));
    nameless.role = 'button';
    await new Promise((resolve) => setTimeout(resolve, 300));
    await new Promise((resolve) => requestIdleCallback(resolve));
    nameless.remove();
  });
  await expect(finishChecking()).rejects.toThrow('aria-command-name');
});
