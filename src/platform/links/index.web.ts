import { dialLink } from './dialLink';
import type { Links } from './types';

const listeners = new Set<(url: string) => void>();

let ownScheme: string | undefined;

type Way = 'newTab' | 'otherApp' | 'thisApp';

function protocolOf(url: string): string | undefined {
  try {
    return new URL(url).protocol;
  } catch {
    return undefined;
  }
}

/** How a link is opened here. Anything else could run a script in this page or names an app of a phone. */
function wayToOpen(url: string): Way | undefined {
  if (ownScheme && url.startsWith(ownScheme)) return 'thisApp';
  const protocol = protocolOf(url);
  if (protocol === 'https:' || protocol === 'http:') return 'newTab';
  return protocol === 'mailto:' || protocol === 'tel:' ? 'otherApp' : undefined;
}

/** By a link: from an iPhone's home screen, `window.open` fails once it is told how to open the page. */
function openTab(url: string): void {
  const link = document.createElement('a');
  Object.assign(link, { href: url, target: '_blank', rel: 'noopener' }).click();
}

const clearAddress = () => history.replaceState(history.state, '', '/');

export const links: Links = {
  claimScheme: (scheme) => {
    ownScheme = scheme;
  },
  /** An address beyond the start page, as the app's own link: "/stboard?x=1" is "scheme://stboard?x=1". */
  initial: async () => {
    const { pathname, search } = window.location;
    return pathname === '/' || !ownScheme ? null : ownScheme + pathname.slice(1) + search;
  },
  forgetInitial: () => {
    clearAddress();
    // The page can have a second entry in the history, which the browser's back uncovers.
    window.addEventListener('popstate', clearAddress);
  },
  onLink: (listener) => {
    listeners.add(listener);
    return () => listeners.delete(listener);
  },
  canOpen: async (url) => wayToOpen(url) !== undefined,
  open: async (url) => {
    const way = wayToOpen(url);
    if (!way) throw new Error('This link cannot be opened in a browser');
    if (way === 'newTab') openTab(url);
    else if (way === 'otherApp') window.location.assign(url);
    else for (const listener of listeners) listener(url);
  },
  dial: (number) => links.open(dialLink('tel', number)),
  canOpenSettings: false,
  openSettings: async () => {},
};
