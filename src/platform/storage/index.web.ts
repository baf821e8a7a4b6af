import { oneAtATime } from '@/utils/oneAtATime';
import { encryptedRecords } from './encryptedRecords';
import { openDatabase } from './indexedDatabase';
import type { Storage } from './types';

const inThisPage = oneAtATime();

export const storage: Storage = {
  ...encryptedRecords(openDatabase('storage')),
  // A page that is given no locks is given no ciphers or no database either, and so shares nothing.
  exclusively: async (name, task) => {
    const hasLocks = await navigator.locks?.query().catch(() => undefined);
    return hasLocks ? navigator.locks.request(name, task) : inThisPage(name, task);
  },
  onReturn: (listener) => {
    window.addEventListener('focus', listener);
    return () => window.removeEventListener('focus', listener);
  },
};
