import { createElement, useImperativeHandle, useRef, useState } from 'react';
import { WebView } from 'react-native-webview';
import { whenInSight } from '../appState/whenInSight';
import type { WebPageProps, WebPages } from './types';

/** What is not on this list the package would open in another app, without asking. */
const everyAddress = ['*'];

function EmbeddedPage({
  ref,
  address,
  title,
  shouldLoad,
  onMessage,
  loadingMark,
  failureMark,
}: WebPageProps) {
  const view = useRef<WebView>(null);
  const shown = useRef(address);
  const [life, setLife] = useState(0);
  useImperativeHandle(ref, () => ({ reload: () => view.current?.reload() }), []);

  // The package tells of the page on show once more when it has loaded, and that is no move.
  const hearOfMove = ({ url }: { url: string }) => {
    if (url === shown.current) return;
    shown.current = url;
    shouldLoad(url);
  };

  // A phone that needs memory ends the page, mostly while the app is in the background, and leaves a white one.
  const beginAnew = () =>
    whenInSight(() => {
      shown.current = address;
      setLife((lives) => lives + 1);
    });

  return createElement(WebView, {
    key: life,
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
    onContentProcessDidTerminate: beginAnew,
    onRenderProcessGone: beginAnew,
    onMessage: onMessage && (({ nativeEvent }) => onMessage(nativeEvent.data)),
    ...(loadingMark && { startInLoadingState: true, renderLoading: () => loadingMark }),
    ...(failureMark && { renderError: () => failureMark(beginAnew) }),
  });
}

const webPages: WebPages = { WebPage: EmbeddedPage, isPageInApp: true };

export const { WebPage, isPageInApp } = webPages;
