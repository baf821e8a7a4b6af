import type { LanguageCode } from '@/i18n/languages';
import { links } from '@/platform/links';
import { debugLog } from '@/utils/debugLog';
import type { Trip } from '../records';
import { InternationalTicketingLink } from '../rules/international';

/** Trips across the border are sold on a website; where that can't be opened, nothing happens. */
export async function openBookingPage(trip: Trip, language: LanguageCode): Promise<void> {
  const address = InternationalTicketingLink.formatLink(trip, language);
  try {
    if (await links.canOpen(address)) await links.open(address);
  } catch (failure) {
    debugLog.warn('The booking page did not open.', failure);
  }
}
