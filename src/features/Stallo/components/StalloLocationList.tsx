import { useCallback, useLayoutEffect, useMemo } from 'react';
import { SectionList } from 'react-native';
import { ErrorScreen, IconKeys, Spinner } from '@/designSystem';
import { useListEnd } from '@/designSystem/places/useListEnd';
import { TicketsErrorView } from '@/features/BuyTicket/components/TicketsErrorView';
import { fetchStalloLocations } from '@/features/BuyTicket/state/actions';
import {
  getDepartureLocation,
  getFetchingStalloLocationsFailed,
  getIsFetchingStalloLocations,
  getSuggestedParking,
  stalloLocationsAlphabetical,
} from '@/features/BuyTicket/state/selectors';
import type { TicketingLocation } from '@/features/Sales/records/products';
import { filterAndSortTicketingLocations } from '@/features/Sales/rules/locationSearch';
import { translate } from '@/i18n/translate';
import { useResultsAnnouncement } from '@/services/accessibility';
import { useToday } from '@/services/clock';
import { getCurrentLanguage } from '@/store/app/selectors';
import { useAppDispatch, useAppSelector } from '@/store/hooks';
import { getStalloAvailabilityText, suggestCarParks } from '../rules/carParks';
import { StalloHeading } from './StalloHeading';
import { StalloLocationItem } from './StalloLocationItem';

type Props = { filterText: string; onSelect: (carPark: TicketingLocation) => void };

/** Today's car parks, the likely ones first. */
export function StalloLocationList({ filterText, onSelect }: Props) {
  const dispatch = useAppDispatch();
  const language = useAppSelector(getCurrentLanguage);
  const carParks = useAppSelector(stalloLocationsAlphabetical);
  const stored = useAppSelector(getSuggestedParking);
  const departure = useAppSelector(getDepartureLocation);
  const isLoading = useAppSelector(getIsFetchingStalloLocations);
  const hasFailed = useAppSelector(getFetchingStalloLocationsFailed);

  const today = useToday();
  const load = useCallback(() => {
    dispatch(fetchStalloLocations({ startDate: today }));
  }, [dispatch, today]);
  // Before anything is drawn: what is held is the answer of an earlier visit.
  useLayoutEffect(load, [load]);

  const found = useMemo(
    () => (filterText ? filterAndSortTicketingLocations(language, [], carParks, filterText) : carParks),
    [language, carParks, filterText],
  );
  const suggestions = useMemo(
    () => suggestCarParks(carParks, stored, departure),
    [carParks, stored, departure],
  );
  useResultsAnnouncement(isLoading ? null : found);
  const listEnd = useListEnd();

  if (isLoading) return <Spinner />;
  if (hasFailed) return <TicketsErrorView showRefetchButton onPress={load} />;
  if (carParks.length === 0) return null;
  if (found.length === 0) return <ErrorScreen message={translate('tickets.noLocationsFound')} />;

  const sections = [
    { key: translate('purchases.parking.suggestions'), data: suggestions },
    { key: translate('purchases.parking.popular'), data: found },
  ].filter(({ data }) => data.length > 0);
  return (
    <SectionList
      sections={sections}
      keyExtractor={({ id, name }) => `${id} ${name}`}
      renderSectionHeader={({ section }) => <StalloHeading text={section.key} />}
      renderItem={({ item }) => (
        <StalloLocationItem
          title={item.name}
          subTitle={getStalloAvailabilityText(item, today)}
          iconName={IconKeys.STATION}
          onSelect={() => onSelect(item)}
        />
      )}
      stickySectionHeadersEnabled={false}
      initialNumToRender={25}
      keyboardShouldPersistTaps="handled"
      {...listEnd}
    />
  );
}
