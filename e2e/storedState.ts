import type { Page } from '@playwright/test';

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
