import { addresses } from './addresses';
import { cityStops } from './cityStops';
import type { Place } from './places';
import { sights } from './sights';
import { stations } from './stations';

export const allPlaces: Place[] = [stations, cityStops, addresses, sights].flatMap((group) =>
  Object.values(group),
);

const byCode = new Map(allPlaces.map((place) => [place.code, place]));

/** Some services write station codes with two more zeros in front. */
export const findPlace = (code: string) => byCode.get(code.replace(/^0+/, ''));
