import { encryptedRecords, memoryRecords } from '../storage/encryptedRecords';
import { openDatabase } from '../storage/indexedDatabase';
import type { SecureStore } from './types';

export const secureStore: SecureStore = encryptedRecords(openDatabase('secureStore'));

/** Whoever sits down at this browser next could pay with them, so they go with the page. */
export const paymentSecrets: SecureStore = memoryRecords();
