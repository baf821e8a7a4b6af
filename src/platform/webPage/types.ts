import type { ComponentType, ReactElement, Ref } from 'react';

export type WebPageHandle = { reload: () => void };

export type WebPageProps = {
  ref?: Ref<WebPageHandle>;
  address: string;
  /** What a screen reader calls it. */
  title: string;
  /**
   * Asked about every further address, of whatever scheme, and perhaps more than once. One that it refuses is
   * neither loaded nor handed to another app.
   */
  shouldLoad: (address: string) => boolean;
  /** A text that the page posts to the app. */
  onMessage?: (text: string) => void;
  /** Drawn after the page, until that has loaded. */
  loadingMark?: ReactElement;
  /** Drawn over a page that could not be loaded. `beginAnew` loads it from its first address. */
  failureMark?: (beginAnew: () => void) => ReactElement;
  /** Drawn where the page has a window of its own, which `open` opens, also anew. */
  standIn: (open: () => void) => ReactElement;
  /** That window seems to be closed, and has not led back. */
  onClosed?: () => void;
  /** The browser has refused it one, though the traveller pressed for it. */
  onBlocked: () => void;
};

/** Somebody else's page. */
export type WebPages = {
  WebPage: ComponentType<WebPageProps>;
  /** It is as large as the room that it gets, and can be reloaded. In a browser it has a window of its own. */
  isPageInApp: boolean;
};
