import { useCallback, useLayoutEffect, useMemo } from 'react';
import { FlatList, StyleSheet } from 'react-native';
import { ErrorScreen, fonts, H14, IconKeys, Spinner, spacing, useTheme } from '@/designSystem';
import { LocationListItem } from '@/designSystem/places/LocationListItem';
import { useListEnd } from '@/designSystem/places/useListEnd';
import { TicketsErrorView } from '@/features/BuyTicket/components/TicketsErrorView';
import { fetchTECStops } from '@/features/Purchases/state/purchases/voucherActions';
import {
  getTECStops,
  hasGetTECStopsFailed,
  isGetTECStopsLoading,
  tecStopAlphabetical,
} from '@/features/Purchases/state/purchases/voucherSelectors';
import type { TecStop } from '@/features/Sales/records/products';
import { translate } from '@/i18n/translate';
import { useResultsAnnouncement } from '@/services/accessibility';
import { useAppDispatch, useAppSelector } from '@/store/hooks';
import { filterAndSortTecStations } from '../../rules/stopSearch';

type Props = {
  searchText: string;
  /** Only the stops within its reach are listed. */
  otherEnd?: TecStop;
  onSelect: (stop: TecStop) => void;
};

/** The partner operator's stops. */
export function PartnerStopList({ searchText, otherEnd, onSelect }: Props) {
  const dispatch = useAppDispatch();
  const { text_01 } = useTheme().colors;
  const stops = useAppSelector(getTECStops)?.tecStops;
  const alphabetical = useAppSelector(tecStopAlphabetical);
  const isLoading = useAppSelector(isGetTECStopsLoading);
  const hasFailed = useAppSelector(hasGetTECStopsFailed);

  const otherEndId = otherEnd?.id;
  const load = useCallback(() => void dispatch(fetchTECStops(otherEndId)), [dispatch, otherEndId]);
  // Before anything is drawn, also on the way back: what is held is the answer for the other end.
  useLayoutEffect(load, [load]);

  const found = useMemo(
    () => (searchText ? filterAndSortTecStations('en', stops, searchText) : alphabetical) ?? [],
    [stops, alphabetical, searchText],
  );
  useResultsAnnouncement(isLoading ? null : found);
  const listEnd = useListEnd();

  if (isLoading) return <Spinner />;
  if (hasFailed) return <TicketsErrorView showRefetchButton onPress={load} />;
  return (
    <FlatList
      data={found}
      keyExtractor={({ id }) => `${id}`}
      renderItem={({ item }) => (
        <LocationListItem
          title={item.name}
          iconName={IconKeys.BUS}
          opensNext
          onSelect={() => onSelect(item)}
        />
      )}
      ListHeaderComponent={
        otherEnd && (
          <H14 fontFamily={fonts.book} color={text_01} style={styles.reach}>
            {translate('voucher.claimVoucher.useVoucher.stopsInRange')}
            <H14 fontFamily={fonts.bold} color={text_01}>
              {otherEnd.name}
            </H14>
          </H14>
        )
      }
      ListEmptyComponent={<ErrorScreen message={translate('tickets.noLocationsFound')} />}
      initialNumToRender={25}
      keyboardShouldPersistTaps="handled"
      {...listEnd}
    />
  );
}

const styles = StyleSheet.create({ reach: { padding: spacing['spacing-05'] } });
