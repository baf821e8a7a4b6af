type Table = 'records' | 'keys';
const TABLES: Table[] = ['records', 'keys'];

const firstPatienceMs = 5000;
const longestPatienceMs = 60_000;

/** The little of a browser's database that storage needs. */
export type Database = {
  read(table: Table, name: string): Promise<unknown>;
  /** What lies under names that begin so. */
  readAll(table: Table, prefix: string): Promise<[name: string, value: unknown][]>;
  write(table: Table, name: string, value: unknown): Promise<void>;
  /** All of it or nothing, in one step. What has no value is removed. */
  writeAll(table: Table, entries: readonly (readonly [name: string, value?: unknown])[]): Promise<void>;
  /** Fails when the name is taken, so that two pages opened at once agree on one value. */
  add(table: Table, name: string, value: unknown): Promise<void>;
  remove(table: Table, name: string): Promise<void>;
  clear(table: Table): Promise<void>;
};

const hasName = (failure: unknown, names: string[]) => names.includes(Object(failure).name);

/** A document of its own, where nothing is drawn. */
const makeFrame = () =>
  new Promise<HTMLIFrameElement>((resolve) => {
    const frame = document.createElement('iframe');
    frame.onload = () => resolve(frame);
    document.head.append(frame);
  });

export function openDatabase(databaseName: string): Database {
  let opened: Promise<IDBDatabase> | undefined;
  let frame: HTMLIFrameElement | undefined;
  /** Grows, so that a disk that is merely slow gets its time. */
  let patienceMs = firstPatienceMs;

  const openOnce = () =>
    new Promise<IDBDatabase>((resolve, reject) => {
      const request = (frame?.contentWindow?.indexedDB ?? indexedDB).open(databaseName, 1);
      request.onupgradeneeded = () => {
        for (const table of TABLES) request.result.createObjectStore(table);
      };
      request.onerror = () => reject(request.error);
      request.onsuccess = () => {
        // Browsers close the connection of a page that rested long, or whose data is cleared.
        request.result.onclose = () => {
          opened = undefined;
        };
        resolve(request.result);
      };
    });

  /**
   * An iPhone ends the process that keeps the databases of a resting page. The page's document stays cut off from
   * them for good, and only a new one is connected to the next process.
   */
  async function open() {
    try {
      return await openOnce();
    } catch (failure) {
      if (!hasName(failure, ['UnknownError'])) throw failure;
      frame?.remove();
      frame = await makeFrame();
      return openOnce();
    }
  }

  /** A browser may never answer, and all that waits its turn would wait for good, in other tabs too. */
  function run<T>(table: Table, mode: IDBTransactionMode, ask: (store: IDBObjectStore) => IDBRequest<T>) {
    let timer: ReturnType<typeof setTimeout> | undefined;
    let transaction: IDBTransaction | undefined;
    const late = new Promise<never>((_, reject) => {
      timer = setTimeout(() => {
        opened = undefined;
        patienceMs = Math.min(patienceMs * 2, longestPatienceMs);
        reject(new Error('The database does not answer'));
        // What has been given up must not land later. One that is being committed stays ahead of the next.
        try {
          transaction?.abort();
        } catch {}
      }, patienceMs);
    });

    const connect = () => {
      opened ??= open().catch((failure) => {
        opened = undefined;
        throw failure;
      });
      return Promise.race([late, opened]);
    };
    const transact = (database: IDBDatabase) =>
      new Promise<T>((resolve, reject) => {
        transaction = database.transaction(table, mode);
        const request = ask(transaction.objectStore(table));
        transaction.oncomplete = () => resolve(request.result);
        transaction.onabort = () => reject(transaction?.error);
      });
    const answer = connect().then((database) =>
      transact(database).catch((failure) => {
        // The connection was lost on the way, or before that without a word.
        if (!hasName(failure, ['UnknownError', 'InvalidStateError'])) throw failure;
        opened = undefined;
        return connect().then(transact);
      }),
    );
    return Promise.race([answer, late]).finally(() => clearTimeout(timer));
  }

  return {
    read: (table, name) => run<unknown>(table, 'readonly', (store) => store.get(name)),
    readAll: async (table, prefix) => {
      // One request for each: a browser takes longer to answer with a long list.
      let requests: [string, IDBRequest<unknown>][] = [];
      await run(table, 'readonly', (store) => {
        requests = [];
        const names = store.getAllKeys(IDBKeyRange.bound(prefix, `${prefix}\uffff`));
        names.onsuccess = () => {
          for (const name of names.result) requests.push([String(name), store.get(name)]);
        };
        return names;
      });
      return requests.map(([name, { result }]) => [name, result]);
    },
    write: async (table, name, value) => {
      await run(table, 'readwrite', (store) => store.put(value, name));
    },
    writeAll: async (table, entries) => {
      await run(table, 'readwrite', (store) => {
        for (const [name, value] of entries)
          value === undefined ? store.delete(name) : store.put(value, name);
        return store.count();
      });
    },
    add: async (table, name, value) => {
      await run(table, 'readwrite', (store) => store.add(value, name));
    },
    remove: (table, name) => run(table, 'readwrite', (store) => store.delete(name)),
    clear: (table) => run(table, 'readwrite', (store) => store.clear()),
  };
}
