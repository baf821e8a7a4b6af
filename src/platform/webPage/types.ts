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
};

/** Somebody else's page inside the app, as large as the room that it gets. */
export type WebPages = { WebPage: ComponentType<WebPageProps> };
