export type OpenIdConfiguration = {
  issuer: string;
  clientId: string;
  /** On a phone. The browser returns to the app's own origin. */
  redirectUrl: string;
  scopes: readonly string[];
  authorizationEndpoint: string;
  tokenEndpoint: string;
  /** The client names itself in the body of a token request. */
  clientAuthMethod: 'post';
  additionalParameters?: Record<string, string>;
};

/** What the provider did not send is missing. */
export type TokenResponse = {
  idToken?: string;
  accessToken?: string;
  /** ISO 8601, by this phone's clock. */
  accessTokenExpirationDate?: string;
  refreshToken?: string;
};

/** The `code` of a failure. One without it says nothing about the login: no connection, say, or a web page. */
export const OpenIdFailures = {
  /** The provider refused the login, or its answer was not the one to this login. */
  loginRefused: 'authentication_failed',
  /** The token endpoint said, with 400 or 401 and an `error`, that the refresh token is no good. */
  refreshRefused: 'refresh_refused',
} as const;

/** The message of the failure when the traveller closes the login page. */
export const USER_CANCELLED = 'User cancelled flow';

/** The message of the failure when the browser lets the login have no window. */
export const WINDOW_BLOCKED = 'The browser blocked the login window';

/** No failure ever holds a token or a code. */
export type OpenId = {
  /** Takes the traveller through the provider's login page, however long they take. */
  authorize(configuration: OpenIdConfiguration): Promise<TokenResponse>;
  /**
   * Browsers and Android can't always tell a closed page from an open one. Where the last login was given up on
   * that guess, this is how it ends if its page answers after all.
   */
  lateLogin(): Promise<TokenResponse> | undefined;
  /** Rejects unless the answer is a token answer, which may lack the ID token and the refresh token. */
  refresh(configuration: OpenIdConfiguration, tokens: { refreshToken: string }): Promise<TokenResponse>;
};
