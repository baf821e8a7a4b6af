import { JourneyType, type Location, type Trip } from '@/features/RoutePlanner/records';
import type { LanguageCode } from '@/i18n/languages';
import { uniqueId } from '@/platform/device';
import type { AlertPreferences, NewSubscription, TripEnd, WatchedTrain } from '../records';

type End = Pick<Location, 'extId' | 'name'>;
type Wish = AlertPreferences & { trip: Trip; departure: End; destination: End; language: LanguageCode };

export const getTripId = ({ ctxRecon }: Trip) => ctxRecon;

export const getTrainsForAlerts = ({ journeys }: Trip): WatchedTrain[] =>
  journeys
    .filter(({ type }) => type === JourneyType.TRAIN)
    .map(({ transport, departure, destination }) => ({
      trainNumber: transport?.num ?? '',
      departureExtId: departure.extId ?? undefined,
      destinationExtId: destination.extId ?? undefined,
    }));

const endOf = ({ extId, name }: End): TripEnd => ({ extId: extId ?? undefined, name });

export async function buildSubscription(wish: Wish): Promise<NewSubscription> {
  const { trip, departure, destination, weekPlanning, isRecurrent, isEnabled, language } = wish;
  const id = getTripId(trip);
  if (!id) throw new Error('The planner could never find this trip again');
  return {
    name: 'Travel Alert test',
    weekPlanning,
    isRecurrent,
    isEnabled,
    language,
    deviceId: await uniqueId(),
    trip: {
      id,
      trains: getTrainsForAlerts(trip),
      metadata: { departure: endOf(departure), destination: endOf(destination) },
    },
  };
}
