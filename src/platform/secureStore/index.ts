import * as Keychain from 'expo-secure-store';
import type { SecureStore } from './types';

// A push message may start the app while the phone is locked.
const options = { keychainAccessible: Keychain.AFTER_FIRST_UNLOCK_THIS_DEVICE_ONLY };

export const secureStore: SecureStore = {
  get: (key) => Keychain.getItemAsync(key, options).catch(() => null),
  set: (key, text) => Keychain.setItemAsync(key, text, options),
  remove: (key) => Keychain.deleteItemAsync(key, options),
};
