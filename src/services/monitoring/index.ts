import { logToSandbox } from '../sandboxLog';
import type { Monitoring } from './types';

/** The development service. A real one replaces this file. */
export const monitoring: Monitoring = {
  identifyUser: (accountId) => logToSandbox('monitoring', 'identifyUser', { accountId }),
};
