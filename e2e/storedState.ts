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
 * The traveller comes back to this tab, where the app reads what other tabs have saved. Goes on once it has: a
 * journey can press a button sooner than anybody.
 */
export const comeBackTo = (page: Page) =>
  page.evaluate(async () => {
    window.dispatchEvent(new Event('focus'));
    await new Promise((resolve) => setTimeout(resolve));
    // The app reads once the record is its own, and by now it stands before us in the line for that.
    await navigator.locks.query();
    await navigator.locks.request('root', () => {});
  });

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

/** Runs in the page: all that one of the app's databases holds, deciphered, as one text. */
export async function decipher(databaseName: 'storage' | 'secureStore') {
  const answerTo = <Result>(request: IDBRequest<Result>) =>
    new Promise<Result>((resolve, reject) => {
      request.onsuccess = () => resolve(request.result);
      request.onerror = () => reject(request.error);
    });
  // Opening one that is not there would make it, without its stores.
  if (!(await indexedDB.databases()).some(({ name }) => name === databaseName)) return '';
  const database = await answerTo(indexedDB.open(databaseName));
  const all = (store: string) => answerTo(database.transaction(store).objectStore(store).getAll());
  const [[key], records] = await Promise.all([all('keys'), all('records')]);
  database.close();
  const read = async ({ iv, data }: { iv: BufferSource; data: BufferSource }) =>
    new TextDecoder().decode(await crypto.subtle.decrypt({ name: 'AES-GCM', iv }, key, data));
  const texts = records.map((record) => (typeof record === 'string' ? record : read(record)));
  return (await Promise.all(texts)).join('\n');
}

export const readDeciphered = (page: Page, databaseName: 'storage' | 'secureStore') =>
  page.evaluate(decipher, databaseName);
