import { eventTracking } from '@/services/analytics/analytics';
import type { EventTag } from '@/services/analytics/events';

/** What a row does when pressed: its action, and then its event, whatever becomes of the action. */
export const reported = (event: EventTag, action: () => unknown) => () => {
  action();
  eventTracking(event);
};
