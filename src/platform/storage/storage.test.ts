import type { Storage } from './types';

/** A phone's files. What was written under another key is lost. */
const mockDisk = new Map<string, { key?: string; texts: Map<string, unknown> }>();
const mockPhone = {
  state: 'active',
  keychain: new Map<string, string>(),
  canRead: true,
  canWrite: true,
  /** Services whose own key has broken. */
  broken: new Set<string>(),
};

jest.mock('react-native-mmkv', () => ({
  existsMMKV: (id: string) => mockDisk.has(id),
  deleteMMKV: (id: string) => mockDisk.delete(id),
  createMMKV: ({ id, encryptionKey: key, encryptionType }: Record<string, string>) => {
    if (key && (key.length > 32 || encryptionType !== 'AES-256')) throw new Error('no such key');
    const file = mockDisk.get(String(id));
    const texts = file && file.key === key ? file.texts : new Map<string, unknown>();
    mockDisk.set(String(id), { key, texts });
    const get = (name: string) => texts.get(name);
    return {
      texts,
      getString: get,
      getNumber: get,
      set: (name: string, value: unknown) => void texts.set(name, value),
      remove: (name: string) => texts.delete(name),
      importAllFrom: (other: { texts: typeof texts }) =>
        other.texts.forEach((value, name) => void texts.set(name, value)),
      clearAll: () => texts.clear(),
    };
  },
}));
const mockEntry = (key: string, { keychainService = 'usual' }) => {
  if (mockPhone.broken.has(keychainService)) throw new Error('Invalid key blob');
  return `${keychainService}-${key}`;
};
jest.mock('expo-secure-store', () => ({
  getItemAsync: async (key: string, options: object) => {
    if (!mockPhone.canRead) throw new Error('Could not decrypt the value');
    return mockPhone.keychain.get(mockEntry(key, options)) ?? null;
  },
  setItemAsync: async (key: string, text: string, options: object) => {
    if (!mockPhone.canWrite) throw new Error('Could not encrypt the value');
    mockPhone.keychain.set(mockEntry(key, options), text);
    mockPhone.canRead = true;
  },
}));
jest.mock('../appState', () => ({ appState: { current: () => mockPhone.state } }));
jest.mock('../device', () => ({ isAndroid: true }));

function launch(): Storage {
  let storage: Storage | undefined;
  jest.isolateModules(() => {
    storage = require('./index').storage;
  });
  if (!storage) throw new Error('not loaded');
  return storage;
}

type Start = Partial<typeof mockPhone> & { refusedMs?: number };

/** The app asks until it has an answer, or is killed after ten seconds. */
async function start({ refusedMs = Number.POSITIVE_INFINITY, ...phone }: Start): Promise<void> {
  Object.assign(mockPhone, { state: 'active', canRead: false, canWrite: true }, phone);
  const storage = launch();
  for (let ms = 0; ms < 10_000; ms += 500) {
    if (ms >= refusedMs) mockPhone.canRead = true;
    const answer = await storage.get('root').catch(() => undefined);
    if (answer !== undefined) return;
    await jest.advanceTimersByTimeAsync(500);
  }
}

/** What is left of the state, and whether a new one can be saved. */
async function inTheEnd() {
  await start({ refusedMs: 0 });
  const found = await launch().get('root');
  await launch().set('root', 'new state');
  expect(await launch().get('root')).toBe('new state');
  return found;
}

beforeEach(async () => {
  jest.useFakeTimers();
  mockDisk.clear();
  Object.assign(mockPhone, { keychain: new Map(), broken: new Set(), canRead: true, canWrite: true });
  await launch().set('root', 'state');
});

const refused: Start = {};
const given: Start = { refusedMs: 0 };
const busy: Start = { refusedMs: 1000 };
const locked: Start = { state: 'background' };
const refusedTwice: Start = { canWrite: false };
const broken: Start = { broken: new Set(['usual']) };

test.each<[string, Start[], string | null]>([
  ['refuses the key at two starts', [refused, refused], 'state'],
  ['refuses it at four, but never at three in a row', [refused, refused, given, refused, refused], 'state'],
  ['is busy at each start', [busy, busy, busy, busy], 'state'],
  ['is locked, however often a message starts the app', [locked, locked, locked, locked], 'state'],
  ['refuses the key at three starts in a row', [refused, refused, refused], null],
  ['refuses the new key too', [refused, refused, refusedTwice, refused], null],
  ['can neither read nor write under its own key', [broken, broken, broken], null],
])('a phone that %s', async (_, starts, expected) => {
  for (const one of starts) await start(one);
  expect(await inTheEnd()).toBe(expected);
});

test('without the key, what lay under it gives way to a new store', async () => {
  mockPhone.keychain.clear();
  expect(await inTheEnd()).toBeNull();
});

test('what an older version left in the clear is taken over and wiped', async () => {
  const texts = new Map([['root', 'older state']]);
  mockDisk.set('mmkv.default', { texts });
  expect(await launch().get('root')).toBe('older state');
  expect(texts.size).toBe(0);
});
