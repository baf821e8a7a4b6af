import { UICToCountry } from '@/config/country';
import { homeCountry, internationalBookingCampaign } from '@/config/operator';
import { getInternationalTicketingHost, getInternationalTicketingUTMSource } from '@/config/settings';
import { readDate } from '@/utils/dates/date';
import { appendQueryString } from '@/utils/queryString';
import { JourneyType, type Location, LocationType, type RoutePlannerParams, type Trip } from '../records';
import { firstLeg, getDepartureAndDestinationDetails, lastLeg } from './legs';

export const isAbroad = ({ country }: Location): boolean => country !== homeCountry.alpha3;

export const isInternationalTrainStop = ({ type, extId }: Location): boolean =>
  type === LocationType.TRAIN_STOP && Boolean(extId) && UICToCountry(extId) !== homeCountry.alpha3;

export const isInternationalTrip = ({ journeys }: Trip): boolean =>
  journeys.some(
    ({ type, departure, destination }) =>
      type === JourneyType.TRAIN && (isAbroad(departure) || isAbroad(destination)),
  );

/** The search that would find this very trip. */
export const searchFor = (trip: Trip): RoutePlannerParams => ({
  departure: firstLeg(trip).departure,
  destination: lastLeg(trip).destination,
  date: trip.startTime,
  searchForArrival: false,
});

const paths = new Map([
  ['nl', '/nl/kopen'],
  ['fr', '/fr/acheter'],
  ['de', '/de/buchen'],
]);

/** The page knows the odd hours from 5 to 21; each stands for itself and the hour before. */
const slotOf = (hour: number) => Math.min(Math.max(hour | 1, 5), 21);

/** The booking page for a search. It knows only stations: for any other end it gets the trip's. */
function formatLink(
  { departure, destination, date, searchForArrival }: RoutePlannerParams,
  language: string,
  trip?: Trip,
): string {
  const stations = trip && getDepartureAndDestinationDetails(trip);
  const codeOf = (end: Location | null) =>
    end?.type === LocationType.TRAIN_STOP && end.extId ? `00${end.extId}` : undefined;
  const when = readDate(date ?? undefined);
  const page = `${getInternationalTicketingHost() ?? ''}${paths.get(language) ?? '/en/booking'}/velmora`;
  return appendQueryString(page, {
    originUIC: codeOf(departure) ?? stations?.departure.extId ?? '',
    destUIC: codeOf(destination) ?? stations?.destination.extId ?? '',
    outbound: when.format('DD/MM/YYYY'),
    outboundt: slotOf(when.hour()),
    outboundtp: searchForArrival ? 'ArrivalTime' : 'DepartureTime',
    traveltype: 'OneWay',
    utm_source: getInternationalTicketingUTMSource() ?? '',
    utm_medium: 'search',
    utm_content: 'QSM',
    utm_campaign: internationalBookingCampaign,
  });
}

export const InternationalTicketingLink = { formatLink };
