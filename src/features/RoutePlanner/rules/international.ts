import { UICToCountry } from '@/config/country';
import { homeCountry, internationalBookingCampaign, internationalBookingPages } from '@/config/operator';
import { getInternationalTicketingHost, getInternationalTicketingUTMSource } from '@/config/settings';
import type { LanguageCode } from '@/i18n/languages';
import { readDate } from '@/utils/dates/date';
import { appendQueryString } from '@/utils/queryString';
import { type Location, LocationType, type Trip } from '../records';
import { getDepartureAndDestinationDetails, getTicketEnds, leavesStationAt } from './legs';

/** A place without a code may lie anywhere, and the page abroad could not be told of it. */
const isAbroad = ({ extId, country }: Location): boolean => Boolean(extId) && country !== homeCountry.alpha3;

export const isInternationalTrainStop = ({ type, extId }: Location): boolean =>
  type === LocationType.TRAIN_STOP && Boolean(extId) && UICToCountry(extId) !== homeCountry.alpha3;

/** Its first train starts abroad, or its last one ends there. Where it passes through does not matter. */
export function isInternationalTrip(trip: Trip): boolean {
  const ends = getTicketEnds(trip);
  return ends !== null && (isAbroad(ends.departure) || isAbroad(ends.destination));
}

/** The page knows the odd hours from 5 to 21; each stands for itself and the hour before. */
const slotOf = (hour: number) => Math.min(Math.max(hour | 1, 5), 21);

/** The booking page for a trip, from its first station to its last: the page knows no other ends. */
function formatLink(trip: Trip, language: LanguageCode): string {
  const ends = getDepartureAndDestinationDetails(trip);
  const start = readDate(leavesStationAt(trip) ?? undefined);
  const page = `${getInternationalTicketingHost() ?? ''}${internationalBookingPages[language]}`;
  return appendQueryString(page, {
    originUIC: ends?.departure.extId ?? '',
    destUIC: ends?.destination.extId ?? '',
    outbound: start.format('DD/MM/YYYY'),
    outboundt: slotOf(start.hour()),
    outboundtp: 'DepartureTime',
    traveltype: 'OneWay',
    utm_source: getInternationalTicketingUTMSource() ?? '',
    utm_medium: 'search',
    utm_content: 'QSM',
    utm_campaign: internationalBookingCampaign,
  });
}

export const InternationalTicketingLink = { formatLink };
