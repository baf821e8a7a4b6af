export type NetworkReport = {
  isConnected: boolean | null;
  /** null while the phone can't tell. */
  isInternetReachable: boolean | null;
  /** "wifi", "cellular", "none" and the like. */
  type: string;
};

export type Network = {
  /** Reports the present state at once and then every change. */
  onChange(listener: (report: NetworkReport) => void): () => void;
  /** Null where it is not told: in a browser, and on a mobile network. */
  ipAddress(): Promise<string | null>;
};
