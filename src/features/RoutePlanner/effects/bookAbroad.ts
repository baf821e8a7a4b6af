import { links } from '@/platform/links';
import { debugLog } from '@/utils/debugLog';
import type { RoutePlannerParams, Trip } from '../records';
import { InternationalTicketingLink } from '../rules/international';

/** Trips across the border are sold on a website; where that can't be opened, nothing happens. */
export async function openBookingPage(
  search: RoutePlannerParams,
  language: string,
  trip: Trip,
): Promise<void> {
  const address = InternationalTicketingLink.formatLink(search, language, trip);
  try {
    if (await links.canOpen(address)) await links.open(address);
  } catch (failure) {
    debugLog.warn('The booking page did not open.', failure);
  }
}
