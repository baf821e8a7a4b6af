import { translate } from '@/i18n/translate';
import { getTime } from '@/utils/dates/format';
import type { Journey, Trip } from '../../records';
import { getTripDurationInHoursAndMinutes } from '../duration';
import { firstLeg, getTransferCountTrip, isTransfer, lastLeg } from '../legs';
import { getTrack, showOnTimeTrip } from '../punctuality';
import { getTripSetbacks } from '../setbacks';
import { isRideCancelled, joinSentences, say, sayAmount, sayDelay, sayTransport, sayType } from './words';

type Row = Trip & { isFavourite?: boolean; hideRealtime?: boolean };

function sayTimes({ hideRealtime, ...trip }: Row): string {
  const { departure } = firstLeg(trip);
  const { destination } = lastLeg(trip);
  const start = !hideRealtime && sayDelay(departure);
  const end = !hideRealtime && sayDelay(destination);
  const [from, to] = [getTime(departure.time), getTime(destination.time)];
  if (!start && !end) return say('tripItem.cleanTravel', { from, to });
  return joinSentences([
    start
      ? say(`tripItem.departure.${start.isEarly ? 'early' : 'delay'}`, start)
      : say('tripItem.departure.expected', { time: from }),
    end ? say('tripItem.destination.delay', end) : say('tripItem.destination.expected', { time: to }),
    showOnTimeTrip(trip) && translate('routeplanner.onTime'),
  ]);
}

/** "1 day, 2 hours and 5 minutes". */
function sayTravelTime(trip: Trip): string {
  const { days, hours, minutes } = getTripDurationInHoursAndMinutes(trip);
  const parts = [
    days && `${days} ${translate(days === 1 ? 'global.day' : 'global.days')}`,
    hours && sayAmount(hours, 'hours'),
    minutes && sayAmount(minutes, 'minutes'),
  ].filter(Boolean);
  const last = parts.pop() ?? sayAmount(0, 'minutes');
  const time = parts.length > 0 ? `${parts.join(', ')} ${say('tripItem.units.and')} ${last}` : last;
  return say('tripItem.travelTime', { time });
}

function sayChanges(trip: Trip): string {
  const transfers = getTransferCountTrip(trip);
  return say(`tripItem.transfers.${transfers === 1 ? 'singular' : 'plural'}`, { transfers });
}

const sayLeg = (leg: Journey): string =>
  isRideCancelled(leg) ? say('tripItem.cancellation', { transport: sayTransport(leg) }) : sayTransport(leg);

const sayLegs = ({ journeys }: Trip): string =>
  journeys.length === 1
    ? say('transports.direct', { transport: sayType(journeys[0]) })
    : journeys
        .filter((leg) => !isTransfer(leg))
        .map(sayLeg)
        .filter(Boolean)
        .join(', ');

/** All that a row of the list shows, for a screen reader to say in one go. */
export function generateTripItemAccessibilityValues(trip: Row) {
  const track = !trip.hideRealtime && getTrack(firstLeg(trip).departure);
  const accessibilityLabel = joinSentences([
    getTripSetbacks(trip, trip.hideRealtime),
    sayTimes(trip),
    sayTravelTime(trip),
    sayChanges(trip),
    sayLegs(trip),
    track && say('tripItem.departureTrack', { track }),
    trip.isFavourite && say('tripItem.favorite'),
  ]);
  return { accessibilityLabel, accessibilityActions: [] };
}
