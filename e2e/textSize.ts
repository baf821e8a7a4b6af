import type { Locator, Page } from '@playwright/test';

/** As in the browser's settings; before the app is opened. */
export async function doubleTextSize(page: Page) {
  const browser = await page.context().newCDPSession(page);
  await browser.send('Page.setFontSizes', { fontSizes: { standard: 32 } });
}

/** The words of a text that do not stand on one line, each up to where it may be parted. */
export const brokenWords = (text: Locator) =>
  text.evaluate(({ firstChild, textContent }) =>
    [...(textContent ?? '').matchAll(/[^\s\u00ad]+/g)].flatMap(({ 0: word, index }) => {
      const range = document.createRange();
      // To the first letter belongs the hyphen on the line before.
      range.setStart(firstChild as Node, index + 1);
      range.setEnd(firstChild as Node, index + word.length);
      return range.getClientRects().length > 1 ? [word] : [];
    }),
  );
