import { logToSandbox } from '../sandboxLog';
import type { PushMessages } from './types';

/** The development service, which never delivers a message. A real one replaces this file. */
export const pushMessages: PushMessages = {
  setBackgroundMessageHandler: () => logToSandbox('pushMessages', 'setBackgroundMessageHandler'),
};
