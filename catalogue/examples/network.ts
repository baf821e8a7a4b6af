import { busNames, homeCountry } from '@/config/operator';
import { type Location, LocationType } from '@/features/RoutePlanner/records';
import { cityStops } from '../../sandbox/network/cityStops';
import type { Place } from '../../sandbox/network/places';
import { sights } from '../../sandbox/network/sights';
import { stations } from '../../sandbox/network/stations';
import { station } from './trips';

/* The sandbox's places, for examples. The app itself never loads them. */

const places = { ...stations, ...cityStops, ...sights };

export type PlaceName = keyof typeof places;

/** A station has both its names where they differ, a stop that of its operator. */
function fullName({ kind, names: { fr, nl } }: Place): string {
  if (kind === 'stop') return `${fr} ${busNames[0].marker}`;
  return kind === 'station' && fr !== nl ? `${fr} / ${nl}` : fr;
}

/** A place of the sandbox as a trip has it, by its Dutch name. */
export function placeCalled(placeName: PlaceName, others?: Partial<Location>): Location {
  const place: Place = places[placeName];
  const { kind, code, latitude, longitude } = place;
  const name = fullName(place);
  const [x, y] = [longitude, latitude].map((degrees) => Math.round(degrees * 1e6));
  const [type, sort, use] =
    kind === 'sight'
      ? ([LocationType.POI, 4, 104] as const)
      : ([kind === 'station' ? LocationType.TRAIN_STOP : LocationType.BUS_STOP, 1, 80] as const);
  return station(name, {
    type,
    id: `A=${sort}@O=${name}@X=${x}@Y=${y}@U=${use}@L=${code}@`,
    extId: code,
    coordinates: { latitude, longitude },
    country: kind === 'station' ? homeCountry.alpha3 : undefined,
    routeIdx: null,
    track: null,
    rtTrack: null,
    cancelled: false,
    ...others,
  });
}
