import type { Page } from '@playwright/test';

/** The button of exactly that name. */
export const button = (page: Page, name: string | RegExp) => page.getByRole('button', { name, exact: true });
