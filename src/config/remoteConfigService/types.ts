/** What the app needs of a remote configuration service. */
export type RemoteConfigService = {
  setDefaults(values: Readonly<Record<string, string>>): Promise<void>;
  setSettings(settings: { fetchTimeoutMs: number; minimumFetchIntervalMs: number }): Promise<void>;
  /** Fetches unless the last fetch is younger than the interval; answers whether new values are in force. */
  fetchAndActivate(): Promise<boolean>;
  /** The value in force: the remote one, else the default, else an empty text. */
  getText(key: string): string;
};
