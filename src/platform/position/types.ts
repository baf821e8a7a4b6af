export type Fix = { latitude: number; longitude: number };

export type Known = {
  /** How long ago it may have been found, in milliseconds. */
  maxAge: number;
  /** How many metres it may be off. */
  requiredAccuracy?: number;
};

type WatchOptions = {
  highAccuracy: boolean;
  /** A move of fewer metres is not told. */
  distanceFilter: number;
  /** How often a fix is wanted, and how often at most, in milliseconds. Only Android can be told, and only the first. */
  interval: number;
  fastestInterval: number;
};

export type Position = {
  /** Whether the location services of the phone are switched on. */
  isEnabled(): Promise<boolean>;
  /**
   * Lets Android offer to switch on what it needs to find itself, once per start of the app. Resolves when the traveller
   * has answered, whatever they say.
   */
  offerAccuracy(): Promise<void>;
  /** Where the phone is now. Rejects when it can't tell, or not in time; `timeout` is in milliseconds. */
  once(options: { timeout: number }): Promise<Fix>;
  /** Where the phone was when it last knew, unless that is too old or too rough. Never rejects. */
  recall(known: Known): Promise<Fix | null>;
  /** Tells where the phone is until the returned function is called. While it can't tell, it is silent. */
  watch(options: WatchOptions, listener: (fix: Fix) => void): () => void;
};
