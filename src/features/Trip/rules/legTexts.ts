import { type Journey, JourneyType, type Location, type Transport } from '@/features/RoutePlanner/records';
import { getOwnWayMinutes } from '@/features/RoutePlanner/rules/duration';
import { getLocationName } from '@/features/RoutePlanner/rules/places';
import { getTrack } from '@/features/RoutePlanner/rules/punctuality';
import { joinSentences, say, sayDelay } from '@/features/RoutePlanner/rules/spoken/words';
import { decimalText } from '@/i18n/price';
import { translate } from '@/i18n/translate';
import { getTime } from '@/utils/dates/format';

/** "IC 2104", which the planner pads with further blanks. */
export const getVehicleName = ({ transport }: { transport?: Transport | null }): string =>
  transport?.name?.trim().replace(/\s+/g, ' ') ?? '';

/** "to Oskavell". */
export const getDirectionText = (direction: string): string =>
  `${translate('routeplanner.inDirectionOf').toLowerCase()} ${direction}`;

export function getPlatformText(place: Location): string | undefined {
  const platform = getTrack(place);
  return platform && translate('routeplanner.platformNumber', { platform });
}

/** How long and how far it is on foot, by bike or by car. */
export function getOwnWayText(leg: Journey): string | undefined {
  const minutes = getOwnWayMinutes(leg);
  if (!minutes) return undefined;
  const metres = leg.distance ?? 0;
  const values = { minutes, metres, kmetres: decimalText(Math.round(metres / 100) / 10) };
  switch (leg.type) {
    case JourneyType.WALK:
      return translate(metres ? 'journey.walkMetres' : 'journey.walk', values);
    case JourneyType.BIKE:
      if (metres >= 1000) return translate('journey.bikeKMetres', values);
      return translate(metres ? 'journey.bikeMetres' : 'journey.bike', values);
    case JourneyType.CAR:
      return translate(metres ? 'journey.carKMetres' : 'routeplanner.dates.travelTime', values);
    default:
      return undefined;
  }
}

/** What a screen reader says of a stop of a leg's vehicle. It cannot see that one is struck through. */
export function sayStop(stop: Location, leg: Journey): string {
  const delay = sayDelay(stop);
  const when = delay
    ? say(delay.isEarly ? 'tripDetail.stopEarly' : 'tripDetail.stopWithDelay', delay)
    : getTime(stop.time);
  const where = say('tripDetail.stop', { location: getLocationName(stop) });
  return joinSentences([
    (leg.cancelled || stop.cancelled) && translate('routeplanner.cancelledStop'),
    when ? `${when} ${where}` : where,
  ]);
}
