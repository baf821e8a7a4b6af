import { appendFileSync, existsSync, readFileSync } from 'node:fs';
import { join } from 'node:path';
import { expect, type Page, test } from '@playwright/test';
import type Axe from 'axe-core';

declare global {
  interface Window {
    axe: typeof Axe;
    noteCheck(look: number, faults: string[]): Promise<void>;
    checkNow?(): Promise<void>;
  }
}

const options: Axe.RunOptions = {
  rules: {
    // The operator prescribes the colours, and what rows and buttons say to a screen reader.
    'color-contrast': { enabled: false },
    'label-content-name-mismatch': { enabled: false },
  },
  resultTypes: ['violations'],
  iframes: false,
  preload: false,
};

// Axe pauses between its rules. Without the pauses it sees the page at one instant, whatever the page's clock does.
const loadAxe = `() => {
  const setTimeout = (step, ms) => (ms ? window.setTimeout(step, ms) : queueMicrotask(step));
  ${readFileSync(require.resolve('axe-core/axe.min.js'), 'utf8')}
}`;

/** Runs in the page: checks it whenever it looks new, that is, has another title or other kinds of elements. */
function watchPage(load: () => void, runOptions: Axe.RunOptions, known: number[]) {
  const seen = new Set(known);
  const shown = (selector: string) =>
    [...document.querySelectorAll(selector)].filter(
      (element) => element.checkVisibility() && !element.closest('[inert], [aria-hidden=true]'),
    );

  const check = async (isLast: boolean) => {
    // A screen that waits behind a loader for its heading has not arrived yet.
    const isWaiting = shown('[role=progressbar]').length > 0 && shown('h1, [role=dialog]').length === 0;
    if (isWaiting || shown('main > *, [role=dialog]').length === 0) return;

    const kinds = shown('[role], input, img').map(
      (element) => `${element.role} ${element.getAttributeNames().sort()}`,
    );
    let look = 0;
    for (const character of [document.title, ...[...new Set(kinds)].sort()].join('\n'))
      look = (Math.imul(look, 31) + character.charCodeAt(0)) | 0;
    if (seen.has(look) && !isLast) return;
    seen.add(look);

    if (!window.axe) load();
    const { violations } = await window.axe.run(document, runOptions);
    const faults = violations.flatMap(({ id, help, nodes }) =>
      nodes.map(
        ({ html }) => `${id} (${help}) on "${document.title}": ${html.replace(/ (class|style)=".*?"/g, '')}`,
      ),
    );
    await window.noteCheck(look, faults);
  };
  window.checkNow = () => check(true);

  // Taken before a journey can stop the clock.
  const later = window.setTimeout.bind(window);
  const whenIdle = window.requestIdleCallback.bind(window);

  // A check holds the page up, so it lets the app finish its work, and never makes a press a long one.
  let isPressed = false;
  for (const type of ['pointerdown', 'pointerup', 'pointercancel'])
    window.addEventListener(type, () => (isPressed = type === 'pointerdown'), { capture: true });

  let isDue = false;
  const checkWhenSettled = () => {
    if (isDue) return;
    isDue = true;
    later(whenIdle, 100, () => {
      isDue = false;
      // A page that is still being read may lack a button's name.
      if (isPressed || document.readyState === 'loading') checkWhenSettled();
      else check(false);
    });
  };
  const changes = { subtree: true, childList: true, attributeFilter: ['inert', 'aria-hidden'] };
  new MutationObserver(checkWhenSettled).observe(document, changes);
}

/**
 * Has axe-core check each screen and dialog that a journey passes. The answer checks its last, and fails for any fault.
 * What any journey of this run has found in order is not checked again on the way: the run's folder keeps a list.
 */
export async function checkAccessibility(page: Page): Promise<() => Promise<void>> {
  const list = join(test.info().project.outputDir, 'soundLooks.txt');
  const known = existsSync(list) ? readFileSync(list, 'utf8').trim().split('\n').map(Number) : [];
  const found = new Set<string>();
  await page.exposeFunction('noteCheck', (look: number, faults: string[]) => {
    if (faults.length === 0) appendFileSync(list, `${look}\n`);
    for (const fault of faults) found.add(fault);
  });
  await page.addInitScript(
    `(${watchPage})(${loadAxe}, ${JSON.stringify(options)}, ${JSON.stringify(known)})`,
  );

  return async () => {
    if (!page.isClosed()) await page.evaluate(() => window.checkNow?.());
    expect([...found], 'faults that axe-core found').toEqual([]);
  };
}
