import { getOccupancyPredictionLevel } from '@/config/settings';
import { translate } from '@/i18n/translate';
import { getTime } from '@/utils/dates/format';
import { type Journey, JourneyType } from '../../records';
import { getOwnWayMinutes } from '../duration';
import { isTransfer } from '../legs';
import { getOccupancyFromJournay, getOccupancyText } from '../occupancy';
import { getLocationName } from '../places';
import { getTrack, showOnTimeJourney } from '../punctuality';
import { getSetbacks } from '../setbacks';
import { getLocationType } from './place';
import { calculateDelays, joinSentences, type SpokenDelay, say, sayAmount, sayTransport } from './words';

/** As long and as far as the screen has it. */
function sayWalk(leg: Journey): string {
  const { distance } = leg;
  const minutes = getOwnWayMinutes(leg);
  const time = minutes && sayAmount(minutes, 'minutes');
  if (time && distance) return say('tripDetail.walk', { time, distance });
  return [say('walkJourneyType'), time].filter(Boolean).join(', ');
}

function sayDeparture(leg: Journey, delay: SpokenDelay | undefined): string {
  const { departure, direction } = leg;
  const transport = sayTransport(leg);
  const from = say('tripDetail.departe', {
    departure: getLocationName(departure),
    type: getLocationType(departure.type),
  });
  const track = getTrack(departure);
  const occupancy = getOccupancyText(getOccupancyFromJournay(leg), getOccupancyPredictionLevel());
  return joinSentences([
    getSetbacks(leg).departure,
    delay && say(delay.isEarly ? 'tripDetail.earlyBy' : 'tripDetail.delayOf', delay),
    delay ? say('tripDetail.departureNow', delay) : getTime(departure.time),
    // A bike or a car goes in no direction of its own.
    direction
      ? say('tripDetail.takeTowards', { transport, number: leg.transport?.num, direction })
      : transport,
    track ? `${from} ${say('tripDetail.departureTrack', { track })}` : from,
    occupancy && say('tripDetail.occupancy', { type: occupancy }),
  ]);
}

function sayArrival(leg: Journey, delay: SpokenDelay | undefined, isOnlyLeg: boolean): string {
  const { destination } = leg;
  const track = getTrack(destination);
  return joinSentences([
    getSetbacks(leg).destination,
    delay && say('tripDetail.delayOf', delay),
    delay ? say('tripDetail.estimatedArrival', delay) : !isOnlyLeg && getTime(destination.time),
    showOnTimeJourney(leg) && translate('routeplanner.onTime'),
    say(track ? 'tripDetail.arrival' : 'tripDetail.arrivalWithoutTrack', {
      destination: getLocationName(destination),
      type: getLocationType(destination.type),
      track,
    }),
  ]);
}

type SpokenLeg = {
  departure: { accessibilityLabel: string; accessibilityActions: { name: string; label: string }[] };
  destination: { accessibilityLabel: string };
};

/** What a screen reader says of a leg's first and last row; a change has neither. */
export function generateTripDetailAccessibilityValues(
  leg: Journey,
  totalJourneys: number,
  isLast: boolean,
  isDetailsOpen: boolean,
): SpokenLeg | undefined {
  if (isTransfer(leg)) return undefined;
  if (leg.type === JourneyType.WALK) {
    return {
      departure: { accessibilityLabel: sayWalk(leg), accessibilityActions: [] },
      destination: { accessibilityLabel: '' },
    };
  }
  const isOnlyLeg = totalJourneys === 1;
  const delays = calculateDelays(leg, { startTime: leg.departure.time, endTime: leg.destination.time });
  const label = say(`tripDetail.actions.${isDetailsOpen ? 'hideJourneyInfo' : 'showJourneyInfo'}`);
  return {
    departure: {
      accessibilityLabel: sayDeparture(leg, delays.departureDelay),
      accessibilityActions: isLast && !isOnlyLeg ? [] : [{ name: 'detail', label }],
    },
    destination: { accessibilityLabel: sayArrival(leg, delays.destinationDelay, isOnlyLeg) },
  };
}
