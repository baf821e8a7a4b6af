/** In `public/`: it tells its address on this channel and closes, without starting the app. */
export const RETURN_PAGE = '/return.html';
/** Only pages of the app's own origin can speak on it. */
export const RETURN_CHANNEL = 'return';

/** For somebody else's page. Browsers allow it only while a press still counts. */
export function openWindow(): Window | null {
  const [width, height] = [480, 720];
  const left = window.screenX + (window.outerWidth - width) / 2;
  const top = window.screenY + (window.outerHeight - height) / 2;
  return window.open('', '_blank', `popup,width=${width},height=${height},left=${left},top=${top}`);
}

/** Whatever page is reached from there must not be able to lead the app's own tab away. */
export function leadTo(address: string, itsWindow: Window): void {
  itsWindow.opener = null;
  itsWindow.location.replace(address);
}

const LOOK_EVERY_MS = 400;

/** Tells once that the window seems to be closed, unless what this answers is called before. */
export function whenClosed(itsWindow: Window, tell: () => void): () => void {
  let wasGone = false;
  const watch = setInterval(() => {
    // Its page may be cut off from ours, which looks like closing it; but then that page has the focus.
    const isGone = itsWindow.closed && document.hasFocus();
    // Seen twice, since the answer of a window that has closed itself may still be on its way.
    if (isGone && wasGone) {
      clearInterval(watch);
      tell();
    }
    wasGone = isGone;
  }, LOOK_EVERY_MS);
  return () => clearInterval(watch);
}
