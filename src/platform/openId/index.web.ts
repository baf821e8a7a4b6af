import { getParameterByName } from '@/utils/queryString';
import { openWindow, RETURN_CHANNEL, whenClosed } from '../ownWindow';
import { RETURN_PAGE } from '../returnPage';
import { failure } from './failure';
import { logIn, refresh } from './protocol';
import { type OpenId, type TokenResponse, USER_CANCELLED, WINDOW_BLOCKED } from './types';

/** Only the last login is listened for. */
let channel: BroadcastChannel | undefined;
let givenUp: Promise<TokenResponse> | undefined;

/** Answers the address at which the window came back, also when it had seemed closed. */
const showIn = (loginWindow: Window, address: string, onSeemsClosed: () => void) =>
  new Promise<string>((resolve) => {
    const stopWatching = whenClosed(loginWindow, () => {
      stopWatching();
      onSeemsClosed();
    });

    // Another tab may be logging in as well.
    const state = getParameterByName('state', address);
    channel?.close();
    channel = new BroadcastChannel(RETURN_CHANNEL);
    channel.onmessage = ({ data }) => {
      if (getParameterByName('state', String(data)) !== state) return;
      stopWatching();
      channel?.close();
      loginWindow.close();
      resolve(String(data));
    };

    loginWindow.location.replace(address);
  });

export const openId: OpenId = {
  authorize: (configuration) =>
    new Promise((resolve, reject) => {
      givenUp = undefined;
      // Before anything is waited for: browsers open a window only while the press still counts.
      const loginWindow = openWindow();
      if (!loginWindow) throw failure(WINDOW_BLOCKED);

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
