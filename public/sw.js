/*
 * Keeps the app's files in the browser, so that it starts at once and without a connection. The export writes
 * the release's name and list of files above this (scripts/offline.mjs). Every other request, and with it all
 * that services answer, passes by.
 */
const { name, files } = self.release ?? { name: 'none', files: [] };

/** Names that hold their content's hash: the same file for ever, whichever release brought it. */
const hashed = /[0-9a-f]{32}\.\w+$/;
const page = '/';

/** What stands in the page itself, between these tags. */
const ownText = /<(script|style)[^>]*>([^<][\s\S]*?)<\/\1>/g;

async function hashOf(text) {
  const hash = await crypto.subtle.digest('SHA-256', new TextEncoder().encode(text));
  return `sha256-${btoa(String.fromCharCode(...new Uint8Array(hash)))}`;
}

/** The headers of another release name other hashes than this page's: under them it stays blank. */
async function hasOwnHeaders(answer, text) {
  const rules = answer.headers.get('Content-Security-Policy')?.split(/[,;]/) ?? [];
  const hashes = await Promise.all([...text.matchAll(ownText)].map(([, , own]) => hashOf(own)));
  return rules.every((rule) => !rule.includes('sha256-') || hashes.some((hash) => rule.includes(hash)));
}

/** Some servers answer a missing file with the page, and one that is being renewed may have another release's. */
async function belongsHere(file, answer) {
  const isPage = answer.headers.get('Content-Type')?.startsWith('text/html') === true;
  if (!answer.ok || answer.redirected || isPage !== (file === page)) return false;
  if (!isPage) return true;
  const text = await answer.clone().text();
  const scripts = text.match(/\/[^"]+[0-9a-f]{32}\.js/g);
  return scripts?.every((script) => files.includes(script)) === true && hasOwnHeaders(answer, text);
}

/** What has arrived stays, so that a visit that is cut off helps the next one. */
async function keep(file) {
  const store = await caches.open(name);
  if (await store.match(file)) return;
  // What an older release has brought need not travel again.
  const kept = hashed.test(file) ? await caches.match(file) : undefined;
  // Told only that the page is unchanged, the browser would give it with the headers that it had.
  const answer = kept ?? (await fetch(file, { cache: file === page ? 'no-store' : 'no-cache' }));
  if (!(await belongsHere(file, answer))) throw new Error(`${file} is not there`);
  await store.put(file, answer);
}

/** A tab that is still open may run the release before this one and need its files. */
async function deleteOlderReleases() {
  const tabs = await self.clients.matchAll({ type: 'window', includeUncontrolled: true });
  if (tabs.length > 1) return;
  for (const release of await caches.keys()) if (release !== name) await caches.delete(release);
}

self.addEventListener('install', (event) => event.waitUntil(Promise.all(files.map(keep))));

self.addEventListener('activate', (event) =>
  event.waitUntil(deleteOlderReleases().then(() => self.clients.claim())),
);

// The traveller wants this release at once (src/platform/installation).
self.addEventListener('message', () => self.skipWaiting());

self.addEventListener('fetch', (event) => {
  const { request } = event;
  const { origin, pathname } = new URL(request.url);
  if (request.method !== 'GET' || origin !== self.location.origin || files.length === 0) return;

  // A store that the browser can't read must not keep the app from starting.
  const answerWith = (kept) =>
    event.respondWith(kept.catch(() => undefined).then((answer) => answer ?? fetch(request)));
  if (hashed.test(pathname)) answerWith(caches.match(pathname));
  // An address without a file is one of the app's own.
  else if (request.destination === 'document' && !pathname.includes('.'))
    answerWith(caches.match(page, { cacheName: name }));
});
