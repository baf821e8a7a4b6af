import { translate } from '@/i18n/translate';
import type { Journey, Trip } from '../records';
import { getLocationName } from './places';
import { isPast } from './punctuality';
import { joinSentences, sayCancellation } from './spoken/words';

type Setbacks = { departure?: string; destination?: string; worst?: string };

/** What may keep the traveller from a ride: at each of its ends, and the worst of it. Shown and spoken alike. */
export function getSetbacks(leg: Journey, hideRealtime = false): Setbacks {
  const { transport, cancelled, departure, destination, reachable } = leg;
  if (!transport) return {};
  const noRide = sayCancellation(leg);
  const noStop = destination.cancelled ? translate('routeplanner.cancelledStop') : undefined;
  const isMissable = reachable === false && !hideRealtime && !isPast(departure);
  const danger = isMissable ? translate('predictive.punctualityTripDanger') : undefined;
  return {
    departure: noRide ?? danger,
    destination: cancelled ? noRide : noStop,
    worst: noRide ?? (noStop && `${noStop}, ${getLocationName(destination)}`) ?? danger,
  };
}

/** The same of a whole trip, whichever ride it is about. */
export const getTripSetbacks = ({ journeys }: Trip, hideRealtime?: boolean): string =>
  joinSentences([...new Set(journeys.map((leg) => getSetbacks(leg, hideRealtime).worst))]);
