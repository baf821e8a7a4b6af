import * as Keychain from 'expo-secure-store';
import { keychain } from './keychain';
import type { SecureStore } from './types';

export const secureStore: SecureStore = {
  get: (key) => Keychain.getItemAsync(key, keychain),
  set: (key, text) => Keychain.setItemAsync(key, text, keychain),
  remove: (key) => Keychain.deleteItemAsync(key, keychain),
};

/** The place for what can be paid with. */
export const paymentSecrets = secureStore;
