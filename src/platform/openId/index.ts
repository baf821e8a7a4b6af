import { openAuthSessionAsync } from 'expo-web-browser';
import { logIn, refresh } from './protocol';
import type { OpenId, TokenResponse } from './types';

async function showLoginPage(address: string, redirectUrl: string): Promise<string | undefined> {
  // Android would otherwise drop the page when the traveller looks up the password in another app.
  const result = await openAuthSessionAsync(address, redirectUrl, { showInRecents: true });
  return result.type === 'success' ? result.url : undefined;
}

/** A phone shows one login page at a time, so a second press waits for the answer to the first. */
let underWay: Promise<TokenResponse> | undefined;

export const openId: OpenId = {
  authorize: (configuration) => {
    underWay ??= logIn(configuration, (address) => showLoginPage(address, configuration.redirectUrl)).finally(
      () => {
        underWay = undefined;
      },
    );
    return underWay;
  },
  lateLogin: () => undefined,
  refresh,
};
