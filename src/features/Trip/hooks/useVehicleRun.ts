import { useEffect, useEffectEvent } from 'react';
import { shallowEqual } from 'react-redux';
import type { Journey, JourneyDetails } from '@/features/RoutePlanner/records';
import { getExpectedTime } from '@/features/RoutePlanner/rules/punctuality';
import { fetchJourneyDetails } from '@/features/RoutePlanner/state/trips/actions';
import {
  getJourneyDetails,
  getQuestionsForRun,
  getTimeHeardOfLeg,
} from '@/features/RoutePlanner/state/trips/selectors';
import { useAppDispatch, useAppSelector } from '@/store/hooks';
import { useFreshTimes } from '@/store/useFreshTimes';
import { atAnyTime, getTimeOfNews } from '@/utils/freshness';
import { useLastKnown } from './useLastKnown';

function getTimeOfNewsOfRun({ stops = [] }: JourneyDetails, now = Date.now()) {
  const [first, last] = [stops[0], stops.at(-1)];
  return getTimeOfNews(first?.time ?? now, (last && getExpectedTime(last)) ?? now);
}

type Use = {
  isShown: boolean;
  /** Its trip stands around it, and is asked for by itself: the run only follows that. */
  isInTrip?: boolean;
};

/**
 * The run of one leg's vehicle, kept fresh while it is shown. It never stays behind what the trip says of the leg. What
 * happens to other legs draws nothing anew.
 */
export function useVehicleRun({ id }: Journey, { isShown, isInTrip = false }: Use) {
  const dispatch = useAppDispatch();
  const held = useAppSelector((state) => getJourneyDetails(state)[id ?? '']);
  const details = useLastKnown(held);
  const { isPending, ...questions } = useAppSelector(
    (state) => getQuestionsForRun(state, id ?? ''),
    shallowEqual,
  );
  const legHeardAt = useAppSelector((state) => (isShown ? getTimeHeardOfLeg(state, id) : 0));

  const isBehind = !details || (details.heardAt ?? 0) < legHeardAt;
  const isForgotten = held !== details;
  const isFollowed = isShown && id !== null && !isForgotten && (isBehind || !isInTrip);
  const times = isBehind
    ? { heardAt: 0, timeOfNews: atAnyTime }
    : { heardAt: details.heardAt, timeOfNews: getTimeOfNewsOfRun(details) };
  useFreshTimes(isFollowed ? { ...questions, ...times } : null, 1, () => {
    dispatch(fetchJourneyDetails({ id, byItself: true }));
  });

  // Who opens it again after a failure need not wait until the app would ask.
  const openAgain = useEffectEvent(() => {
    if (!details && questions.failures > 0) dispatch(fetchJourneyDetails({ id }));
  });
  useEffect(() => {
    if (isShown) openAgain();
  }, [isShown]);

  const hasFailed = id === null || (questions.failures > 0 && (isBehind || !isInTrip));
  return { details, isFetching: isPending && !details && !hasFailed, hasFailed };
}
