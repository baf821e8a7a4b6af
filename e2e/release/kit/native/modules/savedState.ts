// The store in which the app saves its state: files that are read and written at once, each under its key.
import { host } from '../host';
import { makeMethods } from '../methods';

type Configuration = { id: string; encryptionKey?: string; encryptionType?: 'AES-128' | 'AES-256' };
type Members = Record<string, unknown>;

const { savedState: files } = host.disk;

/** As the class that the package declares, with what is checked of all methods. */
const checked = (type: string, members: Members): Members => ({
  ...members,
  ...makeMethods(type, host.signatures.nitro[type] ?? {}, members),
});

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
  version: host.versions.nitro,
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
