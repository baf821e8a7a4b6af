import { composeByLink, openMailApp } from './mailto';
import type { Mail } from './types';

export const mail: Mail = { compose: composeByLink, openInbox: openMailApp };
