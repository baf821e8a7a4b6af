/*
 * Plans trips from the home screen, by its table of shortcut tiles and by its two fields for
 * places, and checks what the app asks the planner. Most journeys fill a tile, press or drag it,
 * and compare the query of the resulting search with the expected places and time. The listener
 * for that search has to be set up before the press that causes it. The page is already open when
 * a journey begins, so a changed clock or permission is followed by a reload.
 */
import type { Locator, Page } from '@playwright/test';
import { expect, test } from './fixtures';
import { answer, button } from './parts';
import { setClockToMorning, tripRows } from './planner';
import { chooseForTile, field, placeRow, tile } from './tiles';

// The latitude comes back as the text '45.001' in searches that start from the position.
test.use({ geolocation: { latitude: 45.001, longitude: -33.2 }, permissions: ['geolocation'] });

test.beforeEach(async ({ page }) => {
  await page.goto('/');
});

const hand = (page: Page) => page.getByTestId('touchtable.tutorial.pointer');

/** The table takes the pointer, not its tiles; this waits until it can be reached. */
async function middleOf(page: Page, part: Locator): Promise<{ x: number; y: number }> {
  await page.getByTestId('touchtable').hover();
  const box = await part.boundingBox();
  // A part that is not visible has no box. For a drawn one, a left edge at 20 and a width of 100
  // give an x of 70.
  if (!box) throw new Error('The tile is not drawn');
  return { x: box.x + box.width / 2, y: box.y + box.height / 2 };
}

/**
 * Presses a point on the screen, not the locator: a locator's own click would wait for the tile
 * itself to receive the pointer, which the table on top of it takes.
 */
async function click(page: Page, part: Locator) {
  const { x, y } = await middleOf(page, part);
  await page.mouse.click(x, y);
}

async function setHomeAndWork(page: Page) {
  await click(page, tile(page, 'Home'));
  await chooseForTile(page, 'quelmar', 'Quelmar');
  await expect(hand(page)).toHaveCount(0);
  await click(page, tile(page, 'Work'));
  // The text has blanks around it and another accent than the place, so the search must be lenient
  // to find it.
  await chooseForTile(page, ' Lunévra ', 'Lunèvra');
}

/** The next search for trips, by what it asks. */
const nextSearch = async (page: Page) =>
  Object.fromEntries(new URL((await page.waitForRequest(/\/journey\?/)).url()).searchParams);

/** A change is saved at once, which still takes a moment. */
async function restart(page: Page) {
  await page.waitForTimeout(300);
  await page.reload();
}

test('Home and Work are kept, a tap plans from the position, and the tutorial shows until then', async ({
  page,
}) => {
  await setHomeAndWork(page);
  await restart(page);
  // Setting tiles does not end the tutorial; the hand is back after a reload because no trip was
  // planned with one yet.
  await expect(hand(page)).toBeVisible();

  // Kept as a promise and awaited after the click. Awaited here it would block the click, and
  // begun later it could miss the request.
  const search = nextSearch(page);
  await click(page, tile(page, 'Home'));
  expect(await search).toMatchObject({ originCoordLat: '45.001', destExtId: '7730001' });
  await expect(tripRows(page).first()).toBeVisible();

  await restart(page);
  // Seeing a tile first proves that the table is drawn; on a page still loading, the hand would be
  // missing anyway.
  await expect(tile(page, 'Work')).toHaveText('Work');
  await expect(hand(page)).toHaveCount(0);
});

test('a tile plans for now whatever time was chosen, and a destination from the position for that time', async ({
  page,
}) => {
  const chooseTime = async () => {
    await button(page, /^Departure today/).click();
    await page.getByLabel('Time', { exact: true }).fill('17:00');
    await button(page, 'Done').click();
    await expect(button(page, 'Departure today, 17:00')).toBeVisible();
  };
  await setClockToMorning(page);
  await page.reload();
  await click(page, tile(page, 'Home'));
  await chooseForTile(page, 'quelmar', 'Quelmar');

  await chooseTime();
  const byTile = nextSearch(page);
  await click(page, tile(page, 'Home'));
  // The pattern takes 07:50 to 07:59, as the clock may run on while the journey works; the chosen
  // 17:00 must not appear.
  expect(await byTile).toMatchObject({ destExtId: '7730001', time: expect.stringMatching(/^07:5/) });
  await button(page, 'Back').click();
  await expect(tile(page, 'Home')).toBeVisible();

  // Chosen again, so that this half does not depend on what the tile's search left of the time.
  await chooseTime();
  await button(page, /^To:/).click();
  await field(page).fill('zevrany');
  const byName = nextSearch(page);
  await placeRow(page, 'Zevrany').click();
  expect(await byName).toMatchObject({ originCoordLat: '45.001', destExtId: '7740001', time: '17:00:00' });
});

test.describe('on a small touch screen', () => {
  test.use({ viewport: { width: 360, height: 640 }, hasTouch: true });

  test('six tiles fit, a drag from the third row plans between two, and the dots remove one', async ({
    page,
  }) => {
    // Home and Work count as shortcuts even while they have no place, so these four make six and
    // the next one is turned down.
    for (const name of ['Quelmar', 'Zevrany', 'Torvimel', 'Dorvayn']) {
      await button(page, 'Add a shortcut').click();
      await chooseForTile(page, name, name);
    }
    await expect(tile(page, 'Dorvayn')).toBeInViewport({ ratio: 1 });
    await button(page, 'Add a shortcut').click();
    await expect(page.getByRole('alertdialog')).toContainText('up to 6 shortcuts');
    await button(page, 'Ok').click();

    const from = await middleOf(page, tile(page, 'Dorvayn'));
    const to = await middleOf(page, tile(page, 'Quelmar'));
    // Playwright's touchscreen only taps, so the drag is sent as raw touch events through
    // Chromium's debugging protocol. An end event carries no touch points, as the finger has left
    // the screen.
    const screen = await page.context().newCDPSession(page);
    const search = nextSearch(page);
    await screen.send('Input.dispatchTouchEvent', { type: 'touchStart', touchPoints: [from] });
    await screen.send('Input.dispatchTouchEvent', { type: 'touchMove', touchPoints: [to] });
    await screen.send('Input.dispatchTouchEvent', { type: 'touchEnd', touchPoints: [] });
    // The drag runs from Dorvayn to Quelmar, so its start becomes the origin and no position is
    // used.
    expect(await search).toMatchObject({ originExtId: '7740003', destExtId: '7730001' });

    await button(page, 'Back').click();
    const dots = await middleOf(page, tile(page, 'Edit shortcut: Torvimel'));
    await page.touchscreen.tap(dots.x, dots.y);
    await button(page, 'Remove').tap();
    await expect(page.getByTestId('touchtable.item.title')).toHaveText([
      'Home',
      'Work',
      'Quelmar',
      'Zevrany',
      'Dorvayn',
    ]);
  });
});

test('the keyboard sets, renames and follows a tile', async ({ page }) => {
  // Waits until the table can be reached; the keys then go to the focused tile and need no
  // pointer.
  await page.getByTestId('touchtable').hover();
  await tile(page, 'Work').press('Enter');
  await chooseForTile(page, 'zevrany', 'Zevrany');
  await tile(page, 'Edit shortcut: Work').press('Space');
  await button(page, 'Edit').press('Enter');
  await expect(field(page)).toBeFocused();
  await placeRow(page, 'Quelmar').press('Enter');
  await page.getByRole('textbox', { name: 'Name this shortcut' }).fill('Office');
  await page.keyboard.press('Enter');

  const search = nextSearch(page);
  await tile(page, 'Office').press('Enter');
  // This is Quelmar, so the edit replaced Zevrany as well as the name.
  expect(await search).toMatchObject({ destExtId: '7730001' });
});

test('without the position, the first end leads back home and the second to the trips', async ({
  page,
  context,
}) => {
  await context.clearPermissions();
  // An empty grant makes the browser refuse what it does not name, so the app gets a no and not an
  // open question.
  await context.grantPermissions([]);
  await restart(page);

  await button(page, /^To:/).click();
  await placeRow(page, 'Current location').click();
  await answer(page, 'Ok');
  await field(page).fill('Grulmes');
  await placeRow(page, 'Grulmès').click();
  // With no position to start from, one end is not enough for a search, so the app returns home
  // with it filled in.
  await expect(button(page, 'To: Grulmès')).toBeVisible();

  await button(page, /^From:/).click();
  await expect(page.getByRole('heading', { name: 'Recent searches' })).toBeVisible();
  await placeRow(page, 'Zevrany').click();
  await expect(tripRows(page).first()).toBeVisible();
});

test('a failed search for places says so, can be tried again, and leaves the suggestions', async ({
  page,
  context,
  sandbox,
}) => {
  await button(page, /^To:/).click();
  await expect(field(page)).toBeFocused();
  await sandbox.setSituations({ services: { planner: 'failing' } });
  await field(page).fill('torv');
  await expect(page.getByRole('alert')).toBeVisible();
  // The planner is still failing here, so the suggestions must not depend on a successful search.
  await field(page).fill('');
  await expect(placeRow(page, 'Oscavelle-Central')).toBeVisible();

  await field(page).fill('torv');
  await expect(page.getByRole('alert')).toBeVisible();
  await sandbox.setSituations({});
  await button(page, 'Reload').click();
  await expect(placeRow(page, 'Torvimel')).toBeVisible();

  await context.setOffline(true);
  await field(page).fill('dorv');
  await expect(page.getByText("You're offline")).toBeVisible();
  await context.setOffline(false);
  // Nothing is pressed after the connection returns: the waiting search has to run by itself.
  await expect(placeRow(page, 'Dorvayn')).toBeVisible();
});
