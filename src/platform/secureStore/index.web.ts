import { encryptedRecords } from '../storage/encryptedRecords';
import { openDatabase } from '../storage/indexedDatabase';
import type { SecureStore } from './types';

export const secureStore: SecureStore = encryptedRecords(openDatabase('secureStore'));
