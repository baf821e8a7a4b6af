import type { BrowserContext, Page } from '@playwright/test';

type Visit = { record: unknown; replacement?: string };

/** Reads the app's saved state as it lies in the browser, and may put something else in its place. */
const visit = (page: Page, replacement?: string) =>
  page.evaluate(
    (text) =>
      new Promise<Visit>((resolve, reject) => {
        const opening = indexedDB.open('storage');
        opening.onerror = () => reject(opening.error);
        opening.onsuccess = () => {
          const records = opening.result.transaction('records', 'readwrite').objectStore('records');
          const reading = records.get('root');
          reading.onsuccess = () => {
            const { data } = reading.result ?? {};
            const record = data ? new TextDecoder().decode(data) : reading.result;
            if (text !== undefined)
              records.put({ ...reading.result, data: new TextEncoder().encode(text) }, 'root');
            records.transaction.oncomplete = () => resolve({ record });
          };
        };
      }),
    replacement,
  );

export const readStoredState = async (page: Page) => (await visit(page)).record;
export const damageStoredState = (page: Page) => visit(page, 'not what was written');

/**
 * Lets the app find this state at its first start. It is put in as the database is made, so a reload finds
 * what the app has saved since; the app encrypts a record that it finds in the clear.
 */
export const seedStoredState = (context: BrowserContext, appAddress: string, state: unknown) =>
  context.addInitScript(
    ({ origin, record }) => {
      if (location.origin !== origin) return;
      const opening = indexedDB.open('storage');
      opening.onupgradeneeded = () => {
        opening.result.createObjectStore('keys');
        opening.result.createObjectStore('records').put(record, 'root');
      };
      opening.onsuccess = () => opening.result.close();
    },
    { origin: appAddress, record: JSON.stringify(state) },
  );
