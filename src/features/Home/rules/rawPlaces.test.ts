import { place } from '@catalogue/examples/places';
import { busNames } from '@/config/operator';
import { LocationType } from '@/features/RoutePlanner/records';
import { toRawPlace } from './rawPlaces';

const [, { marker, title }] = busNames;

test.each([
  [place('Quelmar'), ['Kestria stations', 'Quelmar', 'Station', 'STATION']],
  [place('Marnelplein 1', 'ADR'), ['ADR', 'Marnelplein 1', 'Address', 'ADDRESS']],
  [place('Quelmar, Vuurtoren', 'POI'), ['POI', 'Quelmar, Vuurtoren', '', 'home']],
  [place(`Oskavell, Odalis${marker}`, LocationType.BUS_STOP), ['BUS', 'Oskavell, Odalis', title, 'BUS']],
])('a found place is written out with kind, name, subtitle and icon (%#)', (found, expected) => {
  const { type, name, subTitle, icon } = toRawPlace(found);
  expect([type, name, subTitle, icon]).toEqual(expected);
});
