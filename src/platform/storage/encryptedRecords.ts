import { debugLog } from '@/utils/debugLog';
import type { Database } from './indexedDatabase';
import type { Storage } from './types';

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

async function decrypt(key: CryptoKey, { iv, data }: EncryptedText): Promise<string> {
  return new TextDecoder().decode(await crypto.subtle.decrypt({ name: CIPHER, iv }, key, data));
}

function onDisk(database: Database, key: CryptoKey): Storage {
  const set = async (name: string, text: string) => database.write('records', name, await encrypt(key, text));
  return {
    get: async (name) => {
      const stored = await database.read('records', name);
      if (typeof stored !== 'string') return stored ? decrypt(key, stored as EncryptedText) : null;
      // Left in the clear by an older version.
      await set(name, stored).catch(() => {});
      return stored;
    },
    set,
    remove: (name) => database.remove('records', name),
    clear: () => database.clear('records'),
  };
}

let isReported = false;

function inMemory(reason: unknown): Storage {
  if (!isReported)
    debugLog.warn('Nothing is kept after this page closes: no encrypted storage here.', reason);
  isReported = true;
  const texts = new Map<string, string>();
  return {
    get: async (name) => texts.get(name) ?? null,
    set: async (name, text) => void texts.set(name, text),
    remove: async (name) => void texts.delete(name),
    clear: async () => texts.clear(),
  };
}

/**
 * Encrypted texts in the browser's database. Pages opened over plain http (but for localhost) have no
 * ciphers, some private windows no database: there texts last as long as the page.
 */
export function encryptedRecords(database: Database): Storage {
  let records: Promise<Storage> | undefined;
  let lastStep: Promise<unknown> = Promise.resolve();

  // One step after the other: encrypting takes a while, and a later text must not be overtaken by an earlier.
  function inTurn<T>(step: (storage: Storage) => Promise<T>): Promise<T> {
    records ??= findOrMakeKey(database).then((key) => onDisk(database, key), inMemory);
    const storage = records;
    const result = lastStep.then(async () => step(await storage));
    lastStep = result.catch(() => {});
    return result;
  }

  return {
    get: (name) => inTurn((storage) => storage.get(name)).catch(() => null),
    set: (name, text) => inTurn((storage) => storage.set(name, text)),
    remove: (name) => inTurn((storage) => storage.remove(name)),
    clear: () => inTurn((storage) => storage.clear()),
  };
}
