import { useEffect, useEffectEvent } from 'react';
import type { RouteNavigation } from '@/navigation/screenNavigation';
import { useAppSelector, useAppStore } from '@/store/hooks';
import { isReadingLink } from '../state/routeplanner/selectors';
import { hasSearched } from '../state/trips/selectors';
import { useTrips } from './useTrips';

/**
 * Searches when the screen is opened with `loadData`, or with ends that nobody has searched for. A link starts
 * its own search, so the screen waits for that. Tells whether a search is about to start.
 */
export function useSearchOnArrival({ getParam, setParams }: RouteNavigation<'RoutePlanner'>): boolean {
  const { getState } = useAppStore();
  const searchTrips = useTrips();
  const loadData = getParam('loadData', false);
  const isWaitingForLink = useAppSelector(isReadingLink);

  const arrive = useEffectEvent((wantsSearch: boolean) => {
    if (wantsSearch || !hasSearched(getState())) searchTrips(true);
    if (wantsSearch) setParams({ loadData: false });
  });

  useEffect(() => {
    if (!isWaitingForLink) arrive(loadData);
  }, [loadData, isWaitingForLink]);

  return loadData || isWaitingForLink;
}
