import { logToSandbox } from '../sandboxLog';
import type { ValidationSessions } from './types';

/** The development service. A real one replaces this file. */
export const AEPAssurance: ValidationSessions = {
  startSession: (address) => logToSandbox('validationSession', 'startSession', { address }),
};
