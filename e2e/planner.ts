import { expect, type Locator, type Page } from '@playwright/test';
import { untilFadedIn } from './fadedIn';

/** A Wednesday morning; every weekday has the same trains. */
export const morning = new Date(2031, 3, 9, 7, 55);

export const setClockToMorning = (page: Page) => page.clock.install({ time: morning });

export const tripRows = (page: Page) => page.getByTestId('routeplanner.trips.list.item');

/** The places on the line of the open trip or train, with what is said of them and what shows. */
export const places = (page: Page, said = /./) =>
  page
    .getByRole('main')
    .getByTestId('trip.place')
    .filter({ has: page.getByText(said) });

/** The queries of the trip searches that the page sends from now on. */
export function recordSearches(page: Page) {
  const searches: Record<string, string>[] = [];
  page.on('request', (request) => {
    const { pathname, searchParams } = new URL(request.url());
    if (pathname.endsWith('/journey') && request.method() === 'GET')
      searches.push(Object.fromEntries(searchParams));
  });
  return searches;
}

/** Opens a search by a link, on that morning. */
export async function openSearch(
  page: Page,
  from: string,
  to: string,
  { date = '09-04-2031', time = '08:00' } = {},
) {
  await setClockToMorning(page);
  const [departure, destination] = [from, to].map(encodeURIComponent);
  await page.goto(`/query?departure=${departure}&destination=${destination}&date=${date}&time=${time}`);
}

/** Opens a search by a link, and waits until its trips are there. */
export async function planTrip(...search: Parameters<typeof openSearch>) {
  await openSearch(...search);
  const [page] = search;
  await expect(tripRows(page).first()).toBeVisible();
}

/** Draws a trip to the left, to uncover its actions. */
export async function swipe(row: Locator) {
  const { mouse } = row.page();
  await untilFadedIn(row);
  await row.hover();
  const { x = 0, y = 0 } = (await row.boundingBox()) ?? {};
  await mouse.down();
  await mouse.move(x + 20, y + 35, { steps: 8 });
  await mouse.up();
}
