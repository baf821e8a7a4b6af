import type { ComponentType } from 'react';

export type WebPageProps = {
  address: string;
  /** What a screen reader calls it. */
  title: string;
  /**
   * Asked about every further address, of whatever scheme, and perhaps more than once. One that it refuses is
   * neither loaded nor handed to another app.
   */
  shouldLoad: (address: string) => boolean;
};

/** Somebody else's page inside the app, as large as the room that it gets. */
export type WebPages = { WebPage: ComponentType<WebPageProps> };
