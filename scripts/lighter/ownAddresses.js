// The library's own container reads and writes the page's address, and its cards work out links. The app has its own.
export { BaseNavigationContainer as NavigationContainer } from '@react-navigation/core';

const nowhere = () => undefined;
export const useLinkBuilder = () => ({ buildHref: nowhere });
