import { unique } from '@/utils/list';
import { type Location, LocationType, type RoutePlannerParams, TransportOptions } from '../records';
import { isInternationalTrainStop } from './international';

const { BUS, HIGHSPEED, METRO, TRAIN, TRAM } = TransportOptions;

type Choice = {
  isAutoDefineRPOptions: boolean;
  routeData: Pick<RoutePlannerParams, 'departure' | 'destination'>;
  defaultTransportOptions: readonly TransportOptions[];
};

/** Until the traveller chooses, an end that no train reaches gets every kind. */
export function getTransportOptions({
  isAutoDefineRPOptions,
  routeData: { departure, destination },
  defaultTransportOptions,
}: Choice): readonly TransportOptions[] {
  if (!departure || !destination || !isAutoDefineRPOptions) return defaultTransportOptions;
  const areStations = [departure, destination].every(({ type }) => type === LocationType.TRAIN_STOP);
  return areStations ? [TRAIN] : [BUS, TRAIN, TRAM, METRO];
}

/** High-speed trains take travellers only across the border. */
export const withHighSpeedAbroad = (
  kinds: readonly TransportOptions[],
  ends: readonly Location[],
): TransportOptions[] =>
  (kinds.includes(TRAIN) && ends.some(isInternationalTrainStop)
    ? [...kinds, HIGHSPEED]
    : kinds.filter((kind) => kind !== HIGHSPEED)
  ).filter(unique);
