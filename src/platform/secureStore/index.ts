import * as Keychain from 'expo-secure-store';
import { keychainOptions } from './refusals';
import type { SecureStore } from './types';

/** What lies there as far as the phone has told. Each answer takes it a while, and nobody else writes there. */
const known = new Map<string, string | null>();

/** Only a change that has worked is known: one that fails may have been made or not. */
async function change(key: string, text: string | null): Promise<void> {
  known.delete(key);
  if (text === null) await Keychain.deleteItemAsync(key, keychainOptions());
  else await Keychain.setItemAsync(key, text, keychainOptions());
  known.set(key, text);
}

export const secureStore: SecureStore = {
  get: async (key) => {
    const text = known.get(key);
    if (text !== undefined) return text;
    const told = await Keychain.getItemAsync(key, keychainOptions());
    known.set(key, told);
    return told;
  },
  set: change,
  remove: (key) => change(key, null),
};

/** The place for what can be paid with. */
export const paymentSecrets = secureStore;
