import { debugLog } from '@/utils/debugLog';
import { encryptedRecords } from './encryptedRecords';
import type { Database } from './indexedDatabase';

/** A database whose tables a test can look into and spoil. */
function fakeDatabase() {
  const tables = { records: new Map<string, unknown>(), keys: new Map<string, unknown>() };
  const database: Database = {
    read: async (table, name) => tables[table].get(name),
    readAll: async (table, prefix) => [...tables[table]].filter(([name]) => name.startsWith(prefix)),
    write: async (table, name, value) => void tables[table].set(name, value),
    writeAll: async (table, entries) => {
      for (const [name, value] of entries)
        value === undefined ? tables[table].delete(name) : tables[table].set(name, value);
    },
    add: async (table, name, value) => {
      if (tables[table].has(name)) throw new Error('taken');
      tables[table].set(name, value);
    },
    remove: async (table, name) => void tables[table].delete(name),
    clear: async (table) => tables[table].clear(),
  };
  return { tables, database };
}

test('a text comes back after a restart, and is not legible where it lies', async () => {
  const { tables, database } = fakeDatabase();
  await encryptedRecords(database).set('root', 'Zoë travels first class');

  const stored = tables.records.get('root') as { data: ArrayBuffer };
  expect(Buffer.from(stored.data).toString('latin1')).not.toContain('travels');
  expect(await encryptedRecords(database).get('root')).toBe('Zoë travels first class');
});

test.each([
  ['cut off', ({ records }) => records.set('root', { iv: new Uint8Array(12), data: new ArrayBuffer(3) })],
  ['of another kind', ({ records }) => records.set('root', 42)],
  ['under a lost key', ({ keys }) => keys.clear()],
] satisfies [string, (tables: ReturnType<typeof fakeDatabase>['tables']) => void][])(
  'a record %s counts as none and can be written again',
  async (_, spoil) => {
    const { tables, database } = fakeDatabase();
    await encryptedRecords(database).set('root', 'state');
    spoil(tables);

    const storage = encryptedRecords(database);
    expect(await storage.get('root')).toBeNull();
    await storage.set('root', 'new state');
    expect(await storage.get('root')).toBe('new state');
  },
);

test.each(['records', 'keys'])('while the %s cannot be read, a text is not missing', async (failing) => {
  const { database } = fakeDatabase();
  await encryptedRecords(database).set('root', 'state');
  const { read } = database;
  database.read = (table, name) =>
    table === failing ? Promise.reject(new Error('busy')) : read(table, name);

  const storage = encryptedRecords(database);
  await expect(storage.get('root')).rejects.toThrow('busy');
  database.read = read;
  expect(await storage.get('root')).toBe('state');
});

test('a text left in the clear is read and encrypted', async () => {
  const { tables, database } = fakeDatabase();
  tables.records.set('root', 'plain');
  const storage = encryptedRecords(database);

  expect(await storage.get('root')).toBe('plain');
  expect(tables.records.get('root')).not.toBe('plain');
  expect(await storage.get('root')).toBe('plain');
});

test('a quick text does not overtake a slow one', async () => {
  const { database } = fakeDatabase();
  const storage = encryptedRecords(database);
  void storage.set('root', 'long '.repeat(1_000_000));
  void storage.set('root', 'short');
  const whileWriting = storage.get('root');
  void storage.clear();

  expect(await whileWriting).toBe('short');
  expect(await storage.get('root')).toBeNull();
});

test('many texts are written and removed in one step, and lie there as the others do', async () => {
  const { tables, database } = fakeDatabase();
  const writeAll = jest.spyOn(database, 'writeAll');
  const storage = encryptedRecords(database);
  await storage.set('old', 'ticket');
  await storage.setAll(new Map(Object.entries({ a: 'ticket', b: 'ticket', old: null })));

  expect(writeAll).toHaveBeenCalledTimes(1);
  expect([...tables.records.values()]).not.toContain('ticket');
  expect(await encryptedRecords(database).getAll('')).toEqual(
    new Map(Object.entries({ a: 'ticket', b: 'ticket' })),
  );
});

test('two pages opened at once read each other', async () => {
  const { database } = fakeDatabase();
  const [one, other] = [encryptedRecords(database), encryptedRecords(database)];
  await Promise.all([one.set('a', 'from one'), other.set('b', 'from the other')]);

  expect(await other.get('a')).toBe('from one');
  expect(await one.get('b')).toBe('from the other');
});

test('without ciphers texts stay in memory, which is said once', async () => {
  const warn = jest.spyOn(debugLog, 'warn').mockImplementation(() => {});
  const subtle = jest.spyOn(crypto, 'subtle', 'get').mockReturnValue(undefined as unknown as SubtleCrypto);
  const { tables, database } = fakeDatabase();
  const storage = encryptedRecords(database);
  await storage.set('token', 'abc');
  await encryptedRecords(database).set('other', 'def');

  expect(await storage.get('token')).toBe('abc');
  expect(await storage.isLasting()).toBe(false);
  expect(tables.records.size).toBe(0);
  expect(warn).toHaveBeenCalledTimes(1);
  subtle.mockRestore();
});

test.each([
  ['in memory where the site may keep nothing', true],
  ['nowhere while the database is out of order', false],
])('after an unknown failure texts are kept %s', async (_, isForbidden) => {
  jest.spyOn(debugLog, 'warn').mockImplementation(() => {});
  const get = () => {
    if (isForbidden) throw new DOMException('Access is denied', 'SecurityError');
    return {};
  };
  Object.defineProperty(globalThis, 'localStorage', { get, configurable: true });
  const { database } = fakeDatabase();
  database.read = () => Promise.reject(new DOMException('Denied', 'UnknownError'));
  const storage = encryptedRecords(database);

  const kept = storage.set('token', 'abc').then(() => storage.get('token'));
  if (isForbidden) expect(await kept).toBe('abc');
  else await expect(kept).rejects.toThrow('Denied');
  Reflect.deleteProperty(globalThis, 'localStorage');
});
