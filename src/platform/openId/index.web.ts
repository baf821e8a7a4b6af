import { getParameterByName } from '@/utils/queryString';
import { failure } from './failure';
import { logIn, refresh } from './protocol';
import { type OpenId, type TokenResponse, USER_CANCELLED } from './types';

/** A page of its own in `public/`, which hands over its address and closes: the app never starts there. */
const RETURN_PAGE = '/login-return.html';
/** Only pages of the app's own origin can speak on it. */
const CHANNEL = 'login-return';

const LOOK_EVERY_MS = 400;

function openWindow(): Window | null {
  const [width, height] = [480, 720];
  const left = window.screenX + (window.outerWidth - width) / 2;
  const top = window.screenY + (window.outerHeight - height) / 2;
  return window.open('', '_blank', `popup,width=${width},height=${height},left=${left},top=${top}`);
}

/** Only the last login is listened for. */
let channel: BroadcastChannel | undefined;
let givenUp: Promise<TokenResponse> | undefined;

/** Answers the address at which the window came back, also when it had seemed closed. */
const showIn = (loginWindow: Window, address: string, onSeemsClosed: () => void) =>
  new Promise<string>((resolve) => {
    let wasGone = false;
    const watch = setInterval(() => {
      // A provider may cut its page off from ours, which looks like closing it; but then that page has the focus.
      const isGone = loginWindow.closed && document.hasFocus();
      // Seen twice, since the answer of a window that has closed itself may still be on its way.
      if (isGone && wasGone) {
        clearInterval(watch);
        onSeemsClosed();
      }
      wasGone = isGone;
    }, LOOK_EVERY_MS);

    // Another tab may be logging in as well.
    const state = getParameterByName('state', address);
    channel?.close();
    channel = new BroadcastChannel(CHANNEL);
    channel.onmessage = ({ data }) => {
      if (getParameterByName('state', String(data)) !== state) return;
      clearInterval(watch);
      channel?.close();
      loginWindow.close();
      resolve(String(data));
    };

    // Whatever page is reached from there must not be able to lead the app's own tab away.
    loginWindow.opener = null;
    loginWindow.location.replace(address);
  });

export const openId: OpenId = {
  authorize: (configuration) =>
    new Promise((resolve, reject) => {
      givenUp = undefined;
      // Before anything is waited for: browsers open a window only while the press still counts.
      const loginWindow = openWindow();
      if (!loginWindow) throw failure('The browser blocked the login window');

      const giveUp = () => {
        givenUp = login;
        reject(failure(USER_CANCELLED));
      };
      const redirectUrl = window.location.origin + RETURN_PAGE;
      const login = logIn({ ...configuration, redirectUrl }, (address) =>
        showIn(loginWindow, address, giveUp),
      );
      login.finally(() => loginWindow.close()).then(resolve, reject);
    }),
  lateLogin: () => givenUp,
  refresh,
};
