import type { Page } from '@playwright/test';
import { expect } from './fixtures';
import { button } from './parts';

export const tile = (page: Page, name: string) =>
  page.getByTestId('touchtable').getByRole('button', { name, exact: true });
export const field = (page: Page) => page.getByRole('searchbox');
export const placeRow = (page: Page, name: string) =>
  page.getByRole('button').filter({
    has: page.getByTestId('routeplanner.locations.list.item.name').getByText(name, { exact: true }),
  });

export async function chooseForTile(page: Page, typed: string, name: string) {
  await field(page).fill(typed);
  await expect(page.getByRole('heading', { name: 'Most searched' })).toBeHidden();
  await placeRow(page, name).click();
  await button(page, 'Done').click();
  await expect(field(page)).toBeHidden();
}
