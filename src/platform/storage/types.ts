import type { OneAtATime } from '@/utils/oneAtATime';

/** Texts by their keys, encrypted at rest. */
export type Texts = {
  /**
   * Null when there is none, or none that can ever be deciphered. Fails when it can't be read now: the text
   * may well be there, so ask again later and don't write over it.
   * A phone fails for good where it can't decipher a secret, and nobody can tell the one from the other.
   */
  get(key: string): Promise<string | null>;
  set(key: string, text: string): Promise<void>;
  remove(key: string): Promise<void>;
};

/** Texts of any size. */
export type Storage = Texts & {
  /** All whose keys begin so, in the time of one. */
  getAll(prefix: string): Promise<Map<string, string | null>>;
  /** In little more than the time of one; null removes a text. After a failure some may be written, or none. */
  setAll(texts: ReadonlyMap<string, string | null>): Promise<void>;
  clear(): Promise<void>;
  /** False where texts last only as long as the page. */
  isLasting(): Promise<boolean>;
  /** While the task runs, none of the same name does, not in another tab of the browser either. */
  exclusively: OneAtATime;
  /** Tells when the traveller turns to this window: one beside it may have written. Answers how to stop. */
  onReturn(listener: () => void): () => void;
};
