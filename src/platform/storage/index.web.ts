import { encryptedRecords } from './encryptedRecords';
import { openDatabase } from './indexedDatabase';
import type { Storage } from './types';

export const storage: Storage = encryptedRecords(openDatabase('storage'));
