import { translate } from '@/i18n/translate';
import type { Journey, Trip } from '../records';
import { getLocationName } from './places';
import { isPast } from './punctuality';
import { joinSentences, sayCancellation } from './spoken/words';

const sayLostStop = ({ destination }: Journey) =>
  destination.cancelled ? translate('routeplanner.cancelledStop') : undefined;

/** A tight change has been made once the ride has left. One that was missed is said until it would have arrived. */
const sayDanger = ({ reachable, isMissed, departure, destination }: Journey) =>
  reachable === false && !isPast(isMissed ? destination : departure)
    ? translate('predictive.punctualityTripDanger')
    : undefined;

/** What may keep the traveller from a ride, at each of its ends. Shown and spoken alike. */
export function getSetbacks(leg: Journey): { departure?: string; destination?: string } {
  if (!leg.transport) return {};
  const noRide = sayCancellation(leg);
  return {
    departure: noRide ?? sayDanger(leg),
    destination: leg.cancelled ? noRide : sayLostStop(leg),
  };
}

function sayLoss(ride: Journey) {
  const noStop = sayLostStop(ride);
  return sayCancellation(ride) ?? (noStop && `${noStop}, ${getLocationName(ride.destination)}`);
}

/** What may keep the traveller from rides of a trip. Who loses one need not hear of a connection as well. */
export function getTripSetbacks({ journeys }: Trip, hideRealtime?: boolean): string {
  const rides = journeys.filter(({ transport }) => transport);
  const sayOnce = (sayOf: typeof sayLoss) => joinSentences([...new Set(rides.map(sayOf))]);
  return sayOnce(sayLoss) || (hideRealtime ? '' : sayOnce(sayDanger));
}
