import { useEffect, useEffectEvent } from 'react';
import { useAppSelector, useAppStore } from '@/store/hooks';
import { isReadingLink } from '../state/routeplanner/selectors';
import { hasSearched } from '../state/trips/selectors';
import { useTrips } from './useTrips';

/**
 * Searches when the screen is opened with ends that nobody has searched for. A link starts its own search, so the
 * screen waits for that. Tells whether it does.
 */
export function useSearchOnArrival(): boolean {
  const { getState } = useAppStore();
  const searchTrips = useTrips();
  const isWaitingForLink = useAppSelector(isReadingLink);

  const arrive = useEffectEvent(() => {
    if (!hasSearched(getState())) searchTrips(true);
  });

  useEffect(() => {
    if (!isWaitingForLink) arrive();
  }, [isWaitingForLink]);

  return isWaitingForLink;
}
