import { useEffect, useEffectEvent, useRef } from 'react';
import { returnPage, systemName } from '../device';
import { openWindow, RETURN_CHANNEL, tabIn, whenClosed } from '../ownWindow';
import type { WebPageProps, WebPages } from './types';

/**
 * Whether the press that has led here still opens windows. In Safari it never does, whatever its `userActivation`
 * says, and travellers would be told of a blocked window.
 */
const isPressActive = () => systemName !== 'Safari' && navigator.userActivation?.isActive;

/** The last page that has opened by itself. While its payment is cancelled it goes, and may come back for a moment. */
let begun: string | undefined;

/**
 * Providers and banks forbid others to frame their pages, so here a page has a window of its own. The app never sees
 * where it goes, but for its end at an address of the app's own origin.
 */
function PageInWindow({ address, shouldLoad, onClosed, onBlocked, standIn }: WebPageProps) {
  const close = useRef(() => {});
  const open = () => {
    close.current();
    const itsWindow = openWindow(address);
    if (!itsWindow) return false;
    const stopWatching = whenClosed(itsWindow, () => onClosed?.());
    const channel = new BroadcastChannel(RETURN_CHANNEL);
    channel.onmessage = ({ data }: MessageEvent<string>) => {
      if (!returnPage || tabIn(data) !== tabIn(returnPage)) return;
      // The provider may have put its own parameters first.
      shouldLoad(`${returnPage}&${new URL(data).search.slice(1)}`);
    };
    close.current = () => {
      stopWatching();
      channel.close();
      itsWindow.close();
    };
    return true;
  };

  const begin = useEffectEvent(() => {
    if (address === begun || !isPressActive()) return;
    begun = address;
    open();
  });
  useEffect(() => {
    begin();
    return () => close.current();
  }, []);

  return standIn(() => {
    if (!open()) onBlocked();
  });
}

const webPages: WebPages = { WebPage: PageInWindow, isPageInApp: false };

export const { WebPage, isPageInApp } = webPages;
