import { translate } from '@/i18n/translate';
import {
  OptionUITypes,
  RouteOptions,
  type RouteTripOptions,
  StartEndRouteOptions,
  TransportOptions,
} from '../records';

/** The choices of a search with their texts, each list in the order in which it is shown. */
export function getUIRouteOptions() {
  const ways = [
    { key: StartEndRouteOptions.WALK, value: translate('routeplanner.optionsModal.onFoot') },
    { key: StartEndRouteOptions.BIKE, value: translate('routeplanner.optionsModal.byBike') },
    { key: StartEndRouteOptions.CAR, value: translate('routeplanner.optionsModal.byCar') },
    { key: StartEndRouteOptions.ALL, value: translate('routeplanner.optionsModal.all') },
  ];
  const firstOrLastMile = <Field extends 'startTrip' | 'endTrip'>(routeType: Field) => ({
    routeType,
    uiType: OptionUITypes.SEGMENT,
    title: translate(`routeplanner.optionsModal.${routeType as 'startTrip' | 'endTrip'}Title`),
    items: ways,
  });
  return {
    startTrip: firstOrLastMile(RouteOptions.START_TRIP),
    endTrip: firstOrLastMile(RouteOptions.END_TRIP),
    transportOptions: {
      routeType: RouteOptions.TRANSPORT_OPTIONS,
      uiType: OptionUITypes.CHECKBOX,
      title: translate('routeplanner.optionsModal.additionalTransportTitle'),
      items: [
        { key: TransportOptions.TRAIN, value: translate('routeplanner.optionsModal.train') },
        { key: TransportOptions.BUS, value: translate('routeplanner.optionsModal.bus') },
        { key: TransportOptions.METRO, value: translate('routeplanner.optionsModal.metro') },
        { key: TransportOptions.TRAM, value: translate('routeplanner.optionsModal.tram') },
      ],
    },
  };
}

export const toggleKind = (kinds: readonly TransportOptions[], kind: TransportOptions): TransportOptions[] =>
  kinds.includes(kind) ? kinds.filter((other) => other !== kind) : [...kinds, kind];

export const areOptionsEqual = (one: RouteTripOptions, other: RouteTripOptions): boolean =>
  Object.values(RouteOptions).every((field) => String(one[field]) === String(other[field]));
