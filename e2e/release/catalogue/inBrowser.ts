import { existsSync, statSync } from 'node:fs';
import { join } from 'node:path';
import type { Page } from '@playwright/test';
import { readLink } from '../../../catalogue/link';
import { setClockToMorning } from '../../planner';
import { atRest, type Place, screen } from './place';

/** Runs in the page. */
async function readPlaces(): Promise<Place[]> {
  await document.fonts.ready;
  const texts = new Map<Element, string>();
  const walker = document.createTreeWalker(document.querySelector('#root') as Element, NodeFilter.SHOW_TEXT);
  while (walker.nextNode()) {
    let owner = walker.currentNode.parentElement as Element;
    // A text within another one has no place of its own.
    while (getComputedStyle(owner).display === 'inline') owner = owner.parentElement as Element;
    if (owner.checkVisibility({ opacityProperty: true }))
      texts.set(owner, (texts.get(owner) ?? '') + walker.currentNode.textContent);
  }
  return [...texts].map(([owner, text]) => {
    const { x, y, width, height } = owner.getBoundingClientRect();
    return { text, x, y, width, height };
  });
}

/** Letters as wide as their typeface says, and what is turned or on its way at the place that it has in the layout. */
const plain = `* {
  font-kerning: none !important;
  text-rendering: geometricPrecision !important;
  transform: none !important;
}`;

/** The catalogue in Chromium. */
export async function openInBrowser(page: Page, folder: string) {
  await setClockToMorning(page);
  await page.setViewportSize(screen);
  await page.route('**/*', (route) => {
    const file = join(folder, new URL(route.request().url()).pathname);
    const isThere = existsSync(file) && statSync(file).isFile();
    return route.fulfill({ path: isThere ? file : join(folder, 'index.html') });
  });
  const linkTo = (story: string) => `#/${story}?textSize=${screen.fontScale * 100}`;
  await page.goto(`http://catalogue.example/${linkTo('')}`);
  await page.addStyleTag({ content: plain });

  const links = page.locator('nav a');
  await links.first().waitFor({ state: 'attached' });
  const addresses = await links.evaluateAll((all) => all.map((link) => link.getAttribute('href') ?? ''));
  return {
    stories: addresses.map((address) => readLink(address).path),
    open: async (story: string) => {
      await page.evaluate((link) => window.location.assign(link), linkTo(story));
      await page.getByTestId(story).waitFor();
    },
    look: () => atRest(() => page.evaluate(readPlaces)),
  };
}
