import { returnPage } from '../device';
import { tabIn } from '../ownWindow';
import type { LateReturns } from './types';

/** `public/return.html` writes an id into the entry of its tab, if there is one: it runs without the app. */
const entryOf = (tab: string) => `return:${tab}`;

/** A browser that keeps nothing for a page refuses even the question. */
function quietly<Answer>(ask: () => Answer): Answer | undefined {
  try {
    return ask();
  } catch {
    return undefined;
  }
}

export const lateReturns: LateReturns = {
  tab: (returnPage && tabIn(returnPage)) ?? undefined,
  awaitFor: (tabs) =>
    quietly(() => {
      const awaited = tabs.map(entryOf);
      const entries = Object.keys(localStorage).filter((name) => name.startsWith(entryOf('')));
      for (const name of entries) if (!awaited.includes(name)) localStorage.removeItem(name);
      for (const name of awaited) if (!entries.includes(name)) localStorage.setItem(name, '');
    }),
  idFor: (tab) => quietly(() => localStorage.getItem(entryOf(tab))) || undefined,
};
