import type { Texts } from '../storage/types';

/** A small safe for tokens and keys. On a phone it may outlive the installation. */
export type SecureStore = Texts;
