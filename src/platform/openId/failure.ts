import { OpenIdFailures } from './types';

export const failure = (message: string, details: { code?: string; status?: number } = {}) =>
  Object.assign(new Error(message), details);

export const loginRefusal = (message: string) => failure(message, { code: OpenIdFailures.loginRefused });

/** Only the protocol's word for an error is repeated: a provider's own texts may quote a token or a code. */
export const errorWord = (error: string) => (/^[a-z]+(_[a-z]+)+$/.test(error) ? error : 'no known reason');
