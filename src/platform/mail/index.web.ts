import { composeByLink } from './mailto';
import type { Mail } from './types';

export const mail: Mail = { compose: composeByLink };
