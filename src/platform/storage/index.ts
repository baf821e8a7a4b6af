import { uuid } from 'expo-modules-core';
import { createMMKV, deleteMMKV, existsMMKV, type MMKV } from 'react-native-mmkv';
import { oneAtATime } from '@/utils/oneAtATime';
import { isAndroid } from '../device';
import { secureStore } from '../secureStore';
import { changeService, forgetRefusals, isRefusedForGood } from '../secureStore/refusals';
import type { Storage } from './types';

const ID = 'encrypted';
const PLAIN_ID = 'mmkv.default';
const KEY_NAME = 'storageKey';

/** Fails when the phone can't be asked now: the key may still be there, and with it all that it opens. */
async function findKey(): Promise<string | null> {
  try {
    const key = await secureStore.get(KEY_NAME);
    forgetRefusals();
    return key;
  } catch (failure) {
    if (isRefusedForGood()) return null;
    throw failure;
  }
}

async function keep(key: string): Promise<void> {
  try {
    await secureStore.set(KEY_NAME, key);
  } catch (failure) {
    if (!isAndroid || !isRefusedForGood()) throw failure;
    changeService();
    await secureStore.set(KEY_NAME, key);
  }
}

async function findOrMakeKey(): Promise<string> {
  const known = await findKey();
  if (known) return known;
  // Texts under a lost key (a backup brought to another phone) are lost too.
  if (existsMMKV(ID)) deleteMMKV(ID);
  const made = uuid.v4().replaceAll('-', '');
  await keep(made);
  return made;
}

async function openStore(): Promise<MMKV> {
  const store = createMMKV({
    id: ID,
    encryptionKey: await findOrMakeKey(),
    encryptionType: 'AES-256',
    // A crash can spoil its checksum. Whoever reads a text checks it, so one that is damaged costs no other.
    recoveryStrategy: 'recover-on-error',
  });
  if (existsMMKV(PLAIN_ID)) {
    // Left in the clear by an older version. Once open it can't be deleted: it is asked about at each return to the app.
    const plain = createMMKV({ id: PLAIN_ID });
    store.importAllFrom(plain);
    plain.clearAll();
  }
  return store;
}

let opened: Promise<MMKV> | undefined;

/** After a failure the next use asks the phone again. */
function store(): Promise<MMKV> {
  opened ??= openStore().catch((failure) => {
    opened = undefined;
    throw failure;
  });
  return opened;
}

export const storage: Storage = {
  get: async (key) => (await store()).getString(key) ?? null,
  getAll: async (prefix) => {
    const texts = await store();
    const keys = texts.getAllKeys().filter((key) => key.startsWith(prefix));
    return new Map(keys.map((key) => [key, texts.getString(key) ?? null]));
  },
  set: async (key, text) => (await store()).set(key, text),
  setAll: async (changes) => {
    const texts = await store();
    for (const [key, text] of changes) text === null ? texts.remove(key) : texts.set(key, text);
  },
  remove: async (key) => void (await store()).remove(key),
  clear: async () => (await store()).clearAll(),
  isLasting: async () => true,
  exclusively: oneAtATime(),
  onReturn: () => () => {},
};
