/** Texts of any size, encrypted at rest. What can't be read counts as missing. */
export type Storage = {
  get(key: string): Promise<string | null>;
  set(key: string, text: string): Promise<void>;
  remove(key: string): Promise<void>;
  clear(): Promise<void>;
};
