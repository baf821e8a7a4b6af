import { busNames } from '@/config/operator';
import { type Location, LocationType } from '@/features/RoutePlanner/records';

/* Found places with their kind, subtitle and icon written out, in no language of the app. */

const types = { BUS: 'BUS', ADDRESS: 'ADR', STATION: 'Kestria stations', POI: 'POI' } as const;
const labels = { STATION: 'Station', ADDRESS: 'Address' };

type Kind = (typeof types)[keyof typeof types];

const iconMap = {
  [types.STATION]: 'STATION',
  [types.ADDRESS]: 'ADDRESS',
  [types.BUS]: 'BUS',
  [types.POI]: 'home',
} as const;

/** By the place's type: its code has lost the zeros that would tell a stop from a station. */
function getLocationType({ type }: Location): Kind {
  if (type === LocationType.BUS_STOP) return types.BUS;
  return type === types.ADDRESS || type === types.POI ? type : types.STATION;
}

function getLocationSubTitle(place: Location): string {
  const kind = getLocationType(place);
  if (kind === types.STATION) return labels.STATION;
  if (kind === types.ADDRESS) return labels.ADDRESS;
  return busNames.find(({ marker }) => place.name?.includes(marker))?.title ?? '';
}

const getLocName = ({ name = '' }: Location): string =>
  busNames.reduce((rest, { marker }) => rest.replace(marker, ''), name);

const getIcon = (kind: Kind) => iconMap[kind];

export function toRawPlace(place: Location) {
  const type = getLocationType(place);
  return {
    ...place,
    type,
    subTitle: getLocationSubTitle(place),
    name: getLocName(place),
    icon: getIcon(type),
  };
}
