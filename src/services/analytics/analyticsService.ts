import { logToSandbox } from '../sandboxLog';
import type { AnalyticsService, Inbox } from './types';

const log = (operation: string, details?: unknown) => logToSandbox('analytics', operation, details);

const emptyInbox = (name: string): Inbox => ({
  getAll: async () => [],
  delete: (ids) => log(`${name}.delete`, ids),
  markAsRead: (ids) => log(`${name}.markAsRead`, ids),
  markAsUnread: (ids) => log(`${name}.markAsUnread`, ids),
});

let isOptIn = false;

/** The development service, which has no messages. A real one replaces this file. */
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
  Push: emptyInbox('Push'),
  InApp: emptyInbox('InApp'),
};
