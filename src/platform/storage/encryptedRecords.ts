import { debugLog } from '@/utils/debugLog';
import { oneAtATime } from '@/utils/oneAtATime';
import type { Database } from './indexedDatabase';
import type { Storage } from './types';

type Records = Omit<Storage, 'exclusively' | 'onReturn'>;
type EncryptedText = { iv: Uint8Array<ArrayBuffer>; data: ArrayBuffer };

const CIPHER = 'AES-GCM';
const KEY_NAME = 'cipher';

/** The page's key. It can be used but not read out, not even by the page itself. */
async function findOrMakeKey(database: Database): Promise<CryptoKey> {
  const find = async () => (await database.read('keys', KEY_NAME)) as CryptoKey | undefined;
  const known = await find();
  if (known) return known;
  const made = await crypto.subtle.generateKey({ name: CIPHER, length: 256 }, false, ['encrypt', 'decrypt']);
  await database.add('keys', KEY_NAME, made).catch(() => {});
  const kept = await find();
  if (!kept) throw new Error('The key could not be kept');
  return kept;
}

async function encrypt(key: CryptoKey, text: string): Promise<EncryptedText> {
  const iv = crypto.getRandomValues(new Uint8Array(12));
  const data = await crypto.subtle.encrypt({ name: CIPHER, iv }, key, new TextEncoder().encode(text));
  return { iv, data };
}

/** Null when the text is damaged or its key is lost: that stays so however often it is tried. */
const decrypt = (key: CryptoKey, { iv, data }: EncryptedText): Promise<string | null> =>
  crypto.subtle.decrypt({ name: CIPHER, iv }, key, data).then(
    (bytes) => new TextDecoder().decode(bytes),
    () => null,
  );

/** The key is looked up each time: the traveller may clear the browser's data while the page is open. */
function onDisk(database: Database): Records {
  const set = async (name: string, text: string) =>
    database.write('records', name, await encrypt(await findOrMakeKey(database), text));
  async function decipher(name: string, stored: unknown, key: CryptoKey) {
    if (typeof stored !== 'string') return decrypt(key, stored as EncryptedText);
    // Left in the clear by an older version.
    await set(name, stored).catch(() => {});
    return stored;
  }

  return {
    get: async (name) => {
      const stored = await database.read('records', name);
      return stored ? decipher(name, stored, await findOrMakeKey(database)) : null;
    },
    getAll: async (prefix) => {
      const found = await database.readAll('records', prefix);
      const key = await findOrMakeKey(database);
      const texts = found.map(async ([name, stored]) => [name, await decipher(name, stored, key)] as const);
      return new Map(await Promise.all(texts));
    },
    set,
    setAll: async (texts) => {
      const key = await findOrMakeKey(database);
      const entries = [...texts].map(async ([name, text]) =>
        text === null ? ([name] as const) : ([name, await encrypt(key, text)] as const),
      );
      await database.writeAll('records', await Promise.all(entries));
    },
    remove: (name) => database.remove('records', name),
    clear: () => database.clear('records'),
    isLasting: async () => true,
  };
}

/** Texts that last as long as the page. */
export function memoryRecords(): Records {
  const texts = new Map<string, string>();
  return {
    get: async (name) => texts.get(name) ?? null,
    getAll: async (prefix) => new Map([...texts].filter(([name]) => name.startsWith(prefix))),
    set: async (name, text) => void texts.set(name, text),
    setAll: async (changes) => {
      for (const [name, text] of changes) text === null ? texts.delete(name) : texts.set(name, text);
    },
    remove: async (name) => void texts.delete(name),
    clear: async () => texts.clear(),
    isLasting: async () => false,
  };
}

let isReported = false;

function inMemory(reason: unknown): Records {
  if (!isReported)
    debugLog.warn('Nothing is kept after this page closes: no encrypted storage here.', reason);
  isReported = true;
  return memoryRecords();
}

/** Chromium calls a forbidden database a failure that may pass. Its older storage tells the two apart. */
function isForbidden({ name }: Error): boolean {
  if (name !== 'UnknownError') return ['SecurityError', 'ReferenceError'].includes(name);
  try {
    return !globalThis.localStorage;
  } catch {
    return true;
  }
}

/** Any other failure may pass, and what is on the disk must not be taken for missing meanwhile. */
async function open(database: Database): Promise<Records> {
  if (!crypto.subtle) return inMemory('no ciphers');
  try {
    await findOrMakeKey(database);
  } catch (failure) {
    if (isForbidden(Object(failure))) return inMemory(failure);
    throw failure;
  }
  return onDisk(database);
}

/**
 * Encrypted texts in the browser's database. Pages opened over plain http (but for localhost) have no
 * ciphers, and a browser may forbid a page its database: there texts last as long as the page.
 */
export function encryptedRecords(database: Database): Records {
  let records: Records | undefined;
  const queue = oneAtATime();

  // One step after the other: encrypting takes a while, and a later text must not be overtaken by an earlier.
  const inTurn = <Answer>(step: (opened: Records) => Promise<Answer>) =>
    queue('records', async () => {
      records ??= await open(database);
      return step(records);
    });

  return {
    get: (name) => inTurn((opened) => opened.get(name)),
    getAll: (prefix) => inTurn((opened) => opened.getAll(prefix)),
    set: (name, text) => inTurn((opened) => opened.set(name, text)),
    setAll: (texts) => inTurn((opened) => opened.setAll(texts)),
    remove: (name) => inTurn((opened) => opened.remove(name)),
    clear: () => inTurn((opened) => opened.clear()),
    isLasting: () => inTurn((opened) => opened.isLasting()),
  };
}
