// A web page inside the app, which asks it before it goes on to an address.
import type { View } from '../../views';
import { callScript } from '../engine';
import { host, isAndroid } from '../host';
import { latestOf, send, viewsInSight } from '../renderer';

/** Those that the phone has ended stay white for good. */
const ended = new Set<number>();

export const webPageInSight = () =>
  viewsInSight().find(({ type, tag }) => type === 'RNCWebView' && !ended.has(tag));

/** The phone takes the page's memory back, and tells so. */
export function endWebPage({ tag }: View) {
  ended.add(tag);
  const now = latestOf(tag);
  if (now)
    send(now, isAndroid ? 'topRenderProcessGone' : 'topContentProcessDidTerminate', { didCrash: false });
}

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
