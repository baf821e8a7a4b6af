import { nanoid } from 'nanoid/non-secure';

/** Names errors, requests and basket items. Never a secret: it can be guessed. */
export const randomId = (): string => nanoid();
