import { translate } from '@/i18n/translate';
import { getTime } from '@/utils/dates/format';
import type { Trip } from '../../records';
import { splitDuration } from '../duration';
import { firstLeg, getTransferCountTrip, isTransfer, lastLeg } from '../legs';
import { getTrack } from '../punctuality';
import { joinSentences, say, sayAmount, sayCancellation, sayDelay, sayTransport, sayType } from './words';

function sayTimes(trip: Trip): string[] {
  const { departure } = firstLeg(trip);
  const { destination } = lastLeg(trip);
  const lateStart = sayDelay(departure.time, departure.rtTime);
  const lateEnd = sayDelay(destination.time, destination.rtTime);
  const [from, to] = [getTime(trip.startTime), getTime(trip.endTime)];
  if (!lateStart && !lateEnd) return [say('tripItem.cleanTravel', { from, to })];
  return [
    lateStart
      ? say('tripItem.departure.delay', lateStart)
      : say('tripItem.departure.expected', { time: from }),
    lateEnd ? say('tripItem.destination.delay', lateEnd) : say('tripItem.destination.expected', { time: to }),
  ];
}

/** "1 day, 2 hours and 5 minutes". */
function sayTravelTime({ startTime, endTime }: Trip): string {
  const { days, hours, minutes } = splitDuration(startTime && endTime ? (endTime - startTime) / 1000 : 0);
  const parts = [
    days && `${days} ${translate(days === 1 ? 'global.day' : 'global.days')}`,
    hours && sayAmount(hours, 'hours'),
    minutes && sayAmount(minutes, 'minutes'),
  ].filter(Boolean);
  const last = parts.pop() ?? '';
  const time = parts.length > 0 ? `${parts.join(', ')} ${say('tripItem.units.and')} ${last}` : last;
  return say('tripItem.travelTime', { time });
}

function sayChanges(trip: Trip): string {
  // Between a train and a bus the planner sends no change, and the walk to the station is none.
  const rides = trip.journeys.filter(({ transport }) => transport).length;
  const transfers = Math.max(getTransferCountTrip(trip), rides - 1);
  return say(`tripItem.transfers.${transfers === 1 ? 'singular' : 'plural'}`, { transfers });
}

const sayLegs = ({ journeys }: Trip): string =>
  journeys.length === 1
    ? say('transports.direct', { transport: sayType(journeys[0]) })
    : journeys
        .filter((leg) => !isTransfer(leg))
        .map(sayTransport)
        .filter(Boolean)
        .join(', ');

/** All that a row of the list shows, for a screen reader to say in one go. */
export function generateTripItemAccessibilityValues(trip: Trip & { isFavourite?: boolean }) {
  const track = getTrack(firstLeg(trip).departure);
  const accessibilityLabel = joinSentences([
    sayCancellation(firstLeg(trip)),
    ...sayTimes(trip),
    sayTravelTime(trip),
    sayChanges(trip),
    sayLegs(trip),
    track && say('tripItem.departureTrack', { track }),
    trip.isFavourite && say('tripItem.favorite'),
  ]);
  return { accessibilityLabel, accessibilityActions: [] };
}
