import { expect, type Page } from '@playwright/test';

/** Waits until the browser answers from what it has kept. Only with `serviceWorkers: 'allow'`. */
export const untilKept = (page: Page) =>
  expect.poll(() => page.evaluate(() => navigator.serviceWorker.controller?.state)).toBe('activated');
