import type { Page } from '@playwright/test';

/** The address of a script of the bundle: "script" is the late one, a language's code its texts. */
export const scriptNamed = (name: string) => `**/_expo/static/js/web/${name}-*.js*`;

/** Keeps the page waiting for an address; answers how to let it through. */
export async function holdBack(page: Page, address: string): Promise<() => void> {
  let letThrough = () => {};
  const isLetThrough = new Promise<void>((resolve) => {
    letThrough = resolve;
  });
  await page.route(address, (route) => isLetThrough.then(() => route.continue()));
  return letThrough;
}
