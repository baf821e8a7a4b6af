export type Fix = { latitude: number; longitude: number };

type FixOptions = {
  /** Lets the phone offer to switch its location services on. */
  showLocationDialog: boolean;
  /** In milliseconds; the time that the traveller spends on that offer does not count. */
  timeout: number;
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
  /** Where the phone is. Rejects when it cannot tell in time. */
  once(options: FixOptions): Promise<Fix>;
  /** Tells where the phone is until the returned function is called. While it can't tell, it is silent. */
  watch(options: WatchOptions, listener: (fix: Fix) => void): () => void;
};
