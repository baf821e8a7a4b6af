import { useMemo } from 'react';
import { filterAndSortTicketingLocations } from '@/features/Sales/rules/locationSearch';
import { getCurrentLanguage } from '@/store/app/selectors';
import { useAppSelector } from '@/store/hooks';
import type { Station } from '../records';
import { stationsAlphabetical } from '../state/selectors';

/** The stations that answer to a text, each under the name that does; null without a text. */
export function useStationSearch(text: string | undefined): Station[] | null {
  const language = useAppSelector(getCurrentLanguage);
  const stations = useAppSelector(stationsAlphabetical);
  return useMemo(
    () => (text ? filterAndSortTicketingLocations(language, [], stations, text) : null),
    [language, stations, text],
  );
}
