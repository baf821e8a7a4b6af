/** Only `RETURN_PAGE` speaks on it. But any other can lead there, with words of its own behind the "?". */
export const RETURN_CHANNEL = 'return';

/** To which tab of the app that page leads back. Its name is random: only those know it who were given `returnPage`. */
export const tabIn = (address: string) => new URL(address).searchParams.get('tab');

/** Firefox opens no channel where all cookies are blocked. */
function canHearOfReturn(): boolean {
  try {
    new BroadcastChannel(RETURN_CHANNEL).close();
    return true;
  } catch {
    return false;
  }
}

/**
 * For somebody else's page. Browsers allow it only while a press still counts, and some never do.
 *
 * An empty frame of the page opens it, which has to be there before the press. So the page that comes can't lead the
 * app's own tab away, as it could its opener, and the app can still close it. Without an opener, Chromium refuses that,
 * and Safari does for a window that gets its address only later.
 */
export function openWindow(address = ''): Window | null {
  if (!canHearOfReturn()) return null;
  const frame = document.getElementById('opener') as HTMLIFrameElement | null;
  const [width, height] = [480, 720];
  const left = window.screenX + (window.outerWidth - width) / 2;
  const top = window.screenY + (window.outerHeight - height) / 2;
  const look = `popup,width=${width},height=${height},left=${left},top=${top}`;
  const opened = frame?.contentWindow?.open(address, '_blank', look) ?? null;
  if (opened !== window) return opened;
  // Android has no further windows for pages inside other apps, and leads the page itself there.
  window.stop();
  return null;
}

const LOOK_EVERY_MS = 400;

/**
 * Tells each time that the traveller seems to be back from a window that is closed, until what this answers is called.
 * A page may cut itself off from ours, which looks like closing it; but as long as they are there, it has the focus.
 */
export function whenClosed(itsWindow: Window, tell: () => void): () => void {
  let looks = 0;
  const watch = setInterval(() => {
    looks = itsWindow.closed && document.hasFocus() ? looks + 1 : 0;
    // Seen twice, since the answer of a window that has closed itself may still be on its way.
    if (looks === 2) tell();
  }, LOOK_EVERY_MS);
  return () => clearInterval(watch);
}
