import { host } from '../host';

type Options = { keychainService?: string };

/** An entry belongs to the service under which it was written. */
const nameOf = (key: string, { keychainService = '' }: Options) => `${keychainService}/${key}`;
const { keychain: entries } = host.disk;

const get = (key: string, options: Options) => entries[nameOf(key, options)] ?? null;
const set = (text: string, key: string, options: Options) => {
  entries[nameOf(key, options)] = text;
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
