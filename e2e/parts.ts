import { expect, type Locator, type Page } from '@playwright/test';

/** The button of exactly that name. */
export const button = (page: Page, name: string | RegExp) => page.getByRole('button', { name, exact: true });

/** The heading of exactly that name. */
export const heading = (page: Page, name: string) => page.getByRole('heading', { name, exact: true });

export const openTab = (page: Page, name: string | RegExp) => page.getByRole('tab', { name }).click();

/** Turns a switch of a panel, and sees that it has turned: while the panel still rises, a press can be lost. */
export const turn = (control: Locator, isOn: boolean) => expect(() => control.setChecked(isOn)).toPass();

/** What the app tells or asks over the screen. */
export const alertBox = (page: Page) => page.getByRole('alertdialog');

/** The short message that goes by itself; empty while there is none. */
export const toast = (page: Page) => page.locator('#root [aria-live]');

/** Awaits an alert, with these words if any are given, and presses its button of that name. */
export async function answer(page: Page, choice: string, words: string | RegExp = '') {
  await expect(alertBox(page)).toContainText(words);
  await alertBox(page).getByRole('button', { name: choice }).click();
}
