import { shallowEqual } from 'react-redux';
import { put, select } from 'typed-redux-saga';
import type { SearchOptions } from '../api/tripQuery';
import type { RoutePlannerParams } from '../records';
import { noTripsFound } from '../rules/searchFailure';
import { getTransportOptions, withHighSpeedAbroad } from '../rules/transportKinds';
import {
  setRoutePlannerDate,
  setRoutePlannerOptions,
  setRoutePlannerOptionsSuccess,
} from '../state/routeplanner/actions';
import {
  getAdjustedTime,
  getRPOptions,
  getRPParams,
  isAutoDefineRPOptions,
} from '../state/routeplanner/selectors';

export function* checkRoutePlannerOptions({
  payload: { options },
}: ReturnType<typeof setRoutePlannerOptions>) {
  if (!shallowEqual(options, yield* select(getRPOptions))) yield* put(setRoutePlannerOptionsSuccess(options));
}

export const tripsPerSearch = 6;

/** How the traveller may get from one end to the other. */
export function* composeWay(routeData: RoutePlannerParams) {
  const { departure, destination } = routeData;
  if (!departure || !destination) throw new Error('A search needs both of its ends');

  const stored = yield* select(getRPOptions);
  const kinds = getTransportOptions({
    isAutoDefineRPOptions: yield* select(isAutoDefineRPOptions),
    routeData,
    defaultTransportOptions: stored.transportOptions,
  });
  const options = { ...stored, transportOptions: withHighSpeedAbroad(kinds, [departure, destination]) };
  // The planner can't be asked for nothing at all.
  if (options.transportOptions.length === 0) throw noTripsFound();
  return { departure, destination, options };
}

/**
 * The question for the planner; a page gives the search that it goes on from. Its time and its kinds of
 * transport are stored, so that the screens show them.
 */
export function* composeRPOptions(searched?: RoutePlannerParams) {
  const routeData = searched ?? (yield* select(getRPParams));
  const { departure, destination, options } = yield* composeWay(routeData);
  const { searchForArrival } = routeData;

  const chosenDate = (yield* select(getAdjustedTime)) ? routeData.date : null;
  const date = chosenDate ?? Date.now();
  if (chosenDate === null) yield* put(setRoutePlannerDate(date, searchForArrival, false));
  yield* put(setRoutePlannerOptions(options));

  const optional: SearchOptions = { ...options, date, searchForArrival, numF: tripsPerSearch };
  return { departure, destination, optional };
}
