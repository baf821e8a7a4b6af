// Links to and from the app, and the browser in which the traveller logs in.
import { emit } from '../engine';
import { emitFrom } from '../expoObjects';
import { host, isAndroid } from '../host';
import { setAppState } from './appState';

type BrowserPage = {
  address: string;
  /** Goes back to the app by a link, as the provider's page does. */
  returnTo: (link: string) => void;
};

let page: BrowserPage | undefined;
export const pageInBrowser = () => page;

let launchingLink = host.launchingLink;

/** As React Native's own reload does: the phone tells the launching link once more, and Android the newest one. */
export const reloadAppAsync = async () => host.startAnew(launchingLink);

export function openLink(url: string) {
  if (isAndroid) launchingLink = url;
  emit('url', { url });
  emitFrom('ExpoLinking', 'onURLReceived', { url });
  setAppState('active');
}

const linking = {
  getInitialURL: () => launchingLink ?? null,
  canOpenURL: (url: string) => {
    const mayAsk = host.mayAskFor(url.slice(0, url.indexOf(':')).toLowerCase());
    if (!mayAsk && !isAndroid) throw new Error(`Unable to open URL: ${url}. Its scheme is not listed.`);
    return mayAsk;
  },
  openURL: () => {
    setAppState('background');
    return true;
  },
};

export const links = { [isAndroid ? 'IntentAndroid' : 'LinkingManager']: linking };

export const linksByExpo = {
  ExpoLinking: { getLinkingURL: () => launchingLink ?? null },
  ExpoWebBrowser: {
    // Android shows another app, whose answer comes as a link.
    openBrowserAsync: (address: string) => {
      page = { address, returnTo: openLink };
      setAppState('background');
      return { type: 'opened' };
    },
    // An iPhone lays the page over the app.
    openAuthSessionAsync: (address: string) =>
      new Promise((resolve) => {
        page = { address, returnTo: (url) => resolve({ type: 'success', url }) };
      }),
  },
};
