export type Fix = { latitude: number; longitude: number };

export type FixOptions = {
  /** Lets the phone offer to switch its location services on. */
  showLocationDialog: boolean;
  /** In milliseconds; the time that the traveller spends on that offer does not count. */
  timeout: number;
};

export type Position = {
  /** Whether the location services of the phone are switched on. */
  isEnabled(): Promise<boolean>;
  /** Where the phone is. Rejects when it cannot tell in time. */
  once(options: FixOptions): Promise<Fix>;
};
