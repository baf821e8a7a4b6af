import { expect, type Locator, type Page } from '@playwright/test';
import { button, openTab, turn } from './parts';
import { readDeciphered } from './storedState';

const week = ['Monday', 'Tuesday', 'Wednesday', 'Thursday', 'Friday', 'Saturday', 'Sunday'] as const;
type Weekday = (typeof week)[number];

type Choices = { days?: readonly Weekday[]; repeats?: boolean };

export const preferencePanel = (page: Page) => page.getByRole('dialog', { name: /^Trip to/ });

/** Fills in the open panel and submits it. What is not named stays as the panel has it. */
export async function submitPreferences(page: Page, { days, repeats }: Choices = {}) {
  const panel = preferencePanel(page);
  if (days) {
    for (const day of week) await panel.getByRole('checkbox', { name: day }).setChecked(days.includes(day));
  }
  if (repeats !== undefined) await turn(panel.getByRole('switch', { name: 'Repeat every week' }), repeats);
  await button(page, 'Submit').click();
  await expect(page.getByRole('dialog')).toHaveCount(0);
}

const countSaved = async (page: Page) =>
  (await readDeciphered(page, 'storage')).split('"weekPlanning"').length;

/**
 * Makes a favourite of the first trip in sight that is none yet, or of the one with that star, and waits until it is
 * saved: journeys load the page anew sooner than any traveller could.
 */
export async function starTrip(
  page: Page,
  choices?: Choices,
  star: Locator = button(page, 'Add to favourites').first(),
) {
  const savedBefore = await countSaved(page);
  await star.click();
  await submitPreferences(page, choices);
  await expect.poll(() => countSaved(page)).toBe(savedBefore + 1);
}

export async function openFavourites(page: Page) {
  await openTab(page, 'Favourites');
  await expect(page.getByRole('heading', { name: 'Favourites' })).toBeVisible();
}

/** Each with its trip, its bell and its dots. */
export const favourites = (page: Page) => page.getByTestId('travelAlerts.item');
