import { createElement } from 'react';
import { WebView } from 'react-native-webview';
import type { WebPages } from './types';

/** What is not on this list the package would open in another app, without asking. */
const everyAddress = ['*'];

const webPages: WebPages = {
  WebPage: ({ address, title, shouldLoad }) =>
    createElement(WebView, {
      source: { uri: address },
      accessibilityLabel: title,
      originWhitelist: everyAddress,
      onShouldStartLoadWithRequest: ({ url }) => shouldLoad(url),
      // Android does not ask about every address, such as the one that a form leads to.
      onNavigationStateChange: ({ url }) => void shouldLoad(url),
    }),
};

export const { WebPage } = webPages;
