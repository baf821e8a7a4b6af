import { openAuthSessionAsync } from 'expo-web-browser';
import { getParameterByName } from '@/utils/queryString';
import { links } from '../links';
import { failure } from './failure';
import { logIn, refresh } from './protocol';
import { type OpenId, type TokenResponse, USER_CANCELLED } from './types';

/** A phone shows one login page at a time, so a second press waits for the answer to the first. */
let underWay: Promise<TokenResponse> | undefined;
/** Lasts until its page has answered or is surely closed, however often the traveller looks into the app. */
let login: Promise<TokenResponse> | undefined;
let giveUp = () => {};
let showAgain = () => {};
/** That of the last press: by then the app may speak another one than when the page was first shown. */
let language = '';

async function showLoginPage(address: string, redirectUrl: string): Promise<string | undefined> {
  const page = address.replace(/(ui_locales=)[^&]*/, `$1${language}`);
  // Android would otherwise drop the page when the traveller looks up the password in another app.
  const result = await openAuthSessionAsync(page, redirectUrl, { showInRecents: true });
  if (result.type === 'success') return result.url;
  if (result.type !== 'dismiss') return undefined;

  // Android only tells that the traveller is back in the app: the page may still be open beside it. The next press then
  // brings that one to the front, whatever address it asks for, and so it asks for the same login.
  const state = getParameterByName('state', address) ?? address;
  let stopListening = () => {};
  const answer = await new Promise<string | undefined>((resolve) => {
    stopListening = links.onLink((url) => url.includes(state) && resolve(url));
    showAgain = () => resolve(undefined);
    giveUp();
  });
  stopListening();
  return answer ?? showLoginPage(address, redirectUrl);
}

export const openId: OpenId = {
  authorize: (configuration) => {
    underWay ??= new Promise<TokenResponse>((resolve, reject) => {
      language = configuration.additionalParameters?.ui_locales ?? '';
      giveUp = () => reject(failure(USER_CANCELLED));
      showAgain();
      login ??= logIn(configuration, (address) => showLoginPage(address, configuration.redirectUrl)).finally(
        () => {
          login = undefined;
        },
      );
      login.then(resolve, reject);
    }).finally(() => {
      underWay = undefined;
    });
    return underWay;
  },
  lateLogin: () => login,
  refresh,
};
