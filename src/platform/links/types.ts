export type Links = {
  /** Says how the app's own links begin, as in "scheme://". A phone knows that from the installation. */
  claimScheme(scheme: string): void;
  /** The link that started the app, if one did. */
  initial(): Promise<string | null>;
  /** What that link was for is done: no later start is to follow it again. */
  forgetInitial(): void;
  /** Links that arrive while the app runs. */
  onLink(listener: (url: string) => void): () => void;
  canOpen(url: string): Promise<boolean>;
  open(url: string): Promise<void>;
  dial(number: string): Promise<void>;
  /** A page can't open the browser's settings. */
  canOpenSettings: boolean;
  /** The app's own page in the system's settings. */
  openSettings(): Promise<void>;
};
