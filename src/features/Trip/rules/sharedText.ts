import type { Journey, Location, Trip } from '@/features/RoutePlanner/records';
import { getTravelTimeText } from '@/features/RoutePlanner/rules/duration';
import { firstLeg, isByRail, isReplacementBus, lastLeg } from '@/features/RoutePlanner/rules/legs';
import { getLocationName } from '@/features/RoutePlanner/rules/places';
import { translate, withColon } from '@/i18n/translate';
import type { CalendarEvent } from '@/platform/calendar/types';
import type { SharedText } from '@/platform/share/types';
import { type Instant, readDate } from '@/utils/dates/date';
import { getTime, toDateStringForShare, toTimeStringForShare } from '@/utils/dates/format';
import { getPlatformText } from './legTexts';

const SIX_BLANKS = '      ';

const firstName = (trip: Trip) => getLocationName(firstLeg(trip).departure);
const lastName = (trip: Trip) => getLocationName(lastLeg(trip).destination);

/** As planned, or earlier: a late train may make up time, but an early bus is gone. */
const leavesAt = ({ time, rtTime = time }: Location): Instant | undefined =>
  time && rtTime && Math.min(time, rtTime);

function titleOf(trip: Trip): string {
  const start = leavesAt(firstLeg(trip).departure);
  const route = `${translate('routeplanner.share.sharingTitle')} ${firstName(trip)} ${translate('routeplanner.share.to')} ${lastName(trip)}`;
  if (start === undefined) return route;
  return `${withColon(route)} ${toDateStringForShare(start)} ${translate('routeplanner.share.at')} ${toTimeStringForShare(start)}`;
}

const endLine = (end: 'departure' | 'arrival', place: Location, time = place.time) =>
  `${translate(`routeplanner.share.${end}`)} ${getTime(time) ?? ''} ${getLocationName(place)},  ${getPlatformText(place) ?? ''}`;

const legLines = (leg: Journey) => [
  '',
  ...(isReplacementBus(leg) ? [translate('routeplanner.share.warning')] : []),
  SIX_BLANKS,
  // The blanks are the planner's own.
  `${leg.transport?.name?.trim() ?? ''} ${translate('routeplanner.share.toDestination')}  ${getLocationName(leg.destination)}`,
  SIX_BLANKS,
  endLine('departure', leg.departure, leavesAt(leg.departure)),
  SIX_BLANKS,
  endLine('arrival', leg.destination),
];

/** The trains of a trip as they are planned, or leave earlier, and last the arrival as it now stands. */
export function getSharedText(trip: Trip): SharedText {
  const title = titleOf(trip);
  const { endTime } = trip;
  const arrival = endTime === null ? [] : [toDateStringForShare(endTime), toTimeStringForShare(endTime)];
  const lines = [
    title,
    '',
    `${withColon(translate('routeplanner.share.duration'))} ${getTravelTimeText(trip)}`,
    '',
    translate('routeplanner.share.note'),
    ...trip.journeys.filter(isByRail).flatMap(legLines),
    '',
    [translate('routeplanner.share.arrival'), ...arrival, lastName(trip)].join(' '),
  ];
  return { title, subject: title, message: `${lines.join('\n')}\n` };
}

export function getCalendarEvent(trip: Trip): CalendarEvent {
  const { title, message } = getSharedText(trip);
  return {
    title,
    start: readDate(leavesAt(firstLeg(trip).departure) ?? null).toISOString(),
    end: readDate(trip.endTime).toISOString(),
    location: firstName(trip),
    notes: message,
  };
}
