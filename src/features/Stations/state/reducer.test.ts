import { listedStation } from '@catalogue/examples/boards';
import type { Action } from '@reduxjs/toolkit';
import { addFavouriteStations, addRecentStations, removeFavouriteStations } from './actions';
import { stationsReducer } from './reducer';

const after = (actions: Action[]) => actions.reduce(stationsReducer, stationsReducer.getInitialState());
const stations = (names: string) => [...names].map((name) => listedStation(name));

test('a station is a favourite once, under whichever of its names', () => {
  const underSynonym = (name: string) => ({ ...listedStation(name), name: 'Another name' });
  const { favouriteStations } = after([
    ...[...stations('ABC'), underSynonym('A')].map((station) => addFavouriteStations(station)),
    removeFavouriteStations(underSynonym('B')),
  ]);
  expect(favouriteStations).toEqual(stations('AC'));
});

test('the last three new stations are the recents: a known one is not moved up', () => {
  const { recents } = after(stations('ABCDB').map((station) => addRecentStations(station)));
  expect(recents).toEqual(stations('DCB'));
});
