import { host, isAndroid } from '../host';

type Options = { keychainService?: string };

/** An entry belongs to the service under which it was written. */
const nameOf = (key: string, { keychainService = '' }: Options) => `${keychainService}/${key}`;
const { keychain: entries } = host.disk;

function get(key: string, options: Options) {
  const entry = entries[nameOf(key, options)];
  // At each reading, until it is written anew or removed.
  if (entry === null) throw new Error(`Could not decrypt the value for key '${key}'`);
  return entry ?? null;
}
const set = (text: string, key: string, options: Options) => {
  entries[nameOf(key, options)] = text;
  return isAndroid ? undefined : true;
};
const remove = (key: string, options: Options) => {
  delete entries[nameOf(key, options)];
};

export const keychain = {
  ExpoSecureStore: {
    getValueWithKeyAsync: get,
    getValueWithKeySync: get,
    setValueWithKeyAsync: set,
    setValueWithKeySync: set,
    deleteValueWithKeyAsync: remove,
  },
};
