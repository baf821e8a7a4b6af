// A web page inside the app, which asks it before it goes on to an address.
import type { View } from '../../views';
import { callScript } from '../engine';
import { host, isAndroid } from '../host';
import { latestOf, send, viewsInSight } from '../renderer';

export const webPageInSight = () => viewsInSight().find(({ type }) => type === 'RNCWebView');

export function webPageGoesTo(page: View, url: string) {
  const told = {
    url,
    title: '',
    loading: false,
    canGoBack: false,
    canGoForward: false,
    lockIdentifier: 1,
    navigationType: 'other',
    isTopFrame: true,
    mainDocumentURL: url,
  };
  if (isAndroid) {
    const { messagingModuleName } = page.props;
    callScript('RNCWebViewMessagingModule', 'onShouldStartLoadWithRequest', {
      nativeEvent: told,
      messagingModuleName,
    });
  } else send(page, 'topShouldStartLoadWithRequest', told);
  host.setTimeout(() => {
    const now = latestOf(page.tag);
    if (now) send(now, 'topLoadingStart', { ...told, loading: true });
  }, 20);
}
