import { logToSandbox } from '../sandboxLog';
import { sandboxInbox } from './sandboxInbox';
import type { AnalyticsService } from './types';

const log = (operation: string, details?: unknown) => logToSandbox('analytics', operation, details);

let isOptIn = false;

/** The development service. A real one replaces this file. */
export const analyticsService: AnalyticsService = {
  setUserId: (id) => log('setUserId', id),
  setAttribute: (name, value) => log('setAttribute', { name, value }),
  clearAttribute: (name) => log('clearAttribute', { name }),
  setOptInAnalytics: (isAllowed) => {
    isOptIn = isAllowed;
    log('setOptInAnalytics', isAllowed);
  },
  isOptInAnalytics: async () => isOptIn,
  logEvent: (name, details) => log('logEvent', { name, details }),
  logLocation: (latitude, longitude) => log('logLocation', { latitude, longitude }),
  Push: sandboxInbox('push'),
  InApp: sandboxInbox('in-app'),
};
