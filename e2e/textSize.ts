import type { Page } from '@playwright/test';

/** As in the browser's settings; before the app is opened. */
export async function doubleTextSize(page: Page) {
  const browser = await page.context().newCDPSession(page);
  await browser.send('Page.setFontSizes', { fontSizes: { standard: 32 } });
}
