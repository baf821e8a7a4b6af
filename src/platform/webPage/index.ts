import { createElement, useImperativeHandle, useRef } from 'react';
import { WebView } from 'react-native-webview';
import type { WebPageProps, WebPages } from './types';

/** What is not on this list the package would open in another app, without asking. */
const everyAddress = ['*'];

function EmbeddedPage({ ref, address, title, shouldLoad, onMessage, loadingMark }: WebPageProps) {
  const view = useRef<WebView>(null);
  const shown = useRef(address);
  useImperativeHandle(ref, () => ({ reload: () => view.current?.reload() }), []);

  // The package tells of the page on show once more when it has loaded, and that is no move.
  const hearOfMove = ({ url }: { url: string }) => {
    if (url === shown.current) return;
    shown.current = url;
    shouldLoad(url);
  };

  return createElement(WebView, {
    ref: view,
    source: { uri: address },
    accessibilityLabel: title,
    originWhitelist: everyAddress,
    // Android would open a link to a new window in another app, without asking either.
    setSupportMultipleWindows: false,
    // Once the app may read the position, a page on Android could, too, without a question.
    geolocationEnabled: false,
    onShouldStartLoadWithRequest: ({ url }) => shouldLoad(url),
    // Android does not ask about every address, such as the one that a form leads to.
    onNavigationStateChange: hearOfMove,
    onMessage: onMessage && (({ nativeEvent }) => onMessage(nativeEvent.data)),
    ...(loadingMark && { startInLoadingState: true, renderLoading: () => loadingMark }),
  });
}

const webPages: WebPages = { WebPage: EmbeddedPage, isPageInApp: true };

export const { WebPage, isPageInApp } = webPages;
