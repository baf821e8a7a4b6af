import { put, select } from 'typed-redux-saga';
import { isCurrentLocation, isLocationEqual } from '@/features/RoutePlanner/rules/places';
import { randomId } from '@/utils/randomId';
import { isAmong } from '../rules/placeLists';
import { type markLocationAsUsed, setRecentUsedLocations } from '../state/locations/actions';
import { getFavoritePlaces, getRecentUsedLocations } from '../state/locations/selectors';

const mostRecents = 15;

/** Puts a place at the head of the recent ones, unless it is always at hand anyway. */
export function* markLocationAsUsedSaga({ payload: place }: ReturnType<typeof markLocationAsUsed>) {
  if (isCurrentLocation(place) || isAmong(yield* select(getFavoritePlaces), place)) return;
  const recents = yield* select(getRecentUsedLocations);
  const others = recents.filter(({ location }) => !isLocationEqual(location, place));
  const entries = [{ id: randomId(), location: place }, ...others].slice(0, mostRecents);
  yield* put(setRecentUsedLocations(entries.map((entry, index) => ({ ...entry, index }))));
}
