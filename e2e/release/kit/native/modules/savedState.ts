// The store in which the app saves its state: files that are read and written at once, each under its key.
import { host } from '../host';

type Configuration = { id: string; encryptionKey?: string; encryptionType?: 'AES-128' | 'AES-256' };
type Members = Record<string, unknown>;

const { savedState: files } = host.disk;

/** Checks each call against the class that the package declares. */
function checked(type: string, members: Members): Members {
  const declared = host.signatures.nitro[type] ?? {};
  const check = (name: string, work: unknown) => {
    const takes = declared[name];
    if (typeof work !== 'function' || !takes) return work;
    return (...given: unknown[]) => {
      const [least, most] = takes;
      if (given.length < least || given.length > most) {
        host.complain(`${type}.${name} takes ${least} to ${most} arguments and got ${given.length}.`);
      }
      return work(...given);
    };
  };
  return Object.fromEntries(Object.entries(members).map(([name, work]) => [name, check(name, work)]));
}

function openStore({ id, encryptionKey, encryptionType }: Configuration) {
  const longest = encryptionType === 'AES-256' ? 32 : 16;
  if (encryptionKey && encryptionKey.length > longest) {
    throw new Error(`The key may have ${longest} signs, and has ${encryptionKey.length}`);
  }
  // Under another key the file can't be read and begins anew.
  const found = files[id];
  const file = found && found.key === encryptionKey ? found : { key: encryptionKey, entries: {} };
  files[id] = file;
  const get = (key: string) => file.entries[key];
  return checked('MMKV', {
    id,
    isReadOnly: false,
    isEncrypted: encryptionKey !== undefined,
    getString: get,
    getNumber: get,
    getBoolean: get,
    set: (key: string, value: unknown) => {
      file.entries[key] = value;
    },
    contains: (key: string) => key in file.entries,
    remove: (key: string) => delete file.entries[key],
    getAllKeys: () => Object.keys(file.entries),
    clearAll: () => {
      file.entries = {};
    },
    trim: () => {},
    checkContentChanged: () => {},
    addOnValueChangedListener: () => ({ remove: () => {} }),
  });
}

const objects: Record<string, () => Members> = {
  MMKVPlatformContext: () =>
    checked('MMKVPlatformContext', {
      getBaseDirectory: () => '/documents/mmkv',
      getAppGroupDirectory: () => undefined,
    }),
  MMKVFactory: () =>
    checked('MMKVFactory', {
      defaultMMKVInstanceId: 'mmkv.default',
      initializeMMKV: () => {},
      createMMKV: openStore,
      existsMMKV: (id: string) => id in files,
      deleteMMKV: (id: string) => delete files[id],
    }),
};

const proxy = {
  version: host.nitroVersion,
  buildType: 'release',
  createHybridObject: (name: string) => {
    const make = objects[name];
    if (!make) throw new Error(`There is no hybrid object ${name}`);
    return make();
  },
  hasHybridObject: (name: string) => name in objects,
};

export const savedState = {
  NitroModules: { install: () => void Object.assign(globalThis, { NitroModulesProxy: proxy }) },
};
