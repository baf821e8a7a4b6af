/** A small safe for tokens and keys. What can't be read counts as missing. */
export type SecureStore = {
  get(key: string): Promise<string | null>;
  set(key: string, text: string): Promise<void>;
  remove(key: string): Promise<void>;
};
