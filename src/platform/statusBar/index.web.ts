import type { StatusBar } from './types';

/** Phone browsers colour their own bar like the page asks, and choose fitting signs themselves. */
export const statusBar: StatusBar = {
  set: ({ backgroundColor }) => {
    // The page has one for light and one for dark systems.
    for (const color of document.querySelectorAll<HTMLMetaElement>('meta[name="theme-color"]')) {
      color.content = backgroundColor;
    }
  },
};
