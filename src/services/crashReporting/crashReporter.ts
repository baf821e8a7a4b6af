import { logToSandbox } from '../sandboxLog';
import type { CrashReporter } from './types';

const log = (operation: string, details?: unknown) => logToSandbox('crashReporting', operation, details);

/** The development service. A real one replaces this file. */
export const crashReporter: CrashReporter = {
  initInstabug: () => log('initInstabug'),
  localeConfiguration: (language) => log('localeConfiguration', { language }),
  registerUser: (user) => log('registerUser', user),
  logoutUser: () => log('logoutUser'),
  // JSON would leave out an error's message and stack.
  logJSError: (error) => log('logJSError', { ...error, message: error.message, stack: error.stack }),
};
