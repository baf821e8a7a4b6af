import { memo, useCallback, useLayoutEffect } from 'react';
import { FlatList, StyleSheet } from 'react-native';
import {
  clearOfFloatingButton,
  Spinner,
  spacing,
  useRefreshControl,
  withOfflineScreen,
} from '@/designSystem';
import { TicketsErrorView } from '@/features/BuyTicket/components/TicketsErrorView';
import type { TecStopType, TrivoVoucherRecord } from '@/features/Sales/records/vouchers';
import { VoucherOfferCard } from '@/features/Trivo/components/offer/VoucherOfferCard';
import { UseVoucherButton } from '@/features/Trivo/components/use/UseVoucherButton';
import { UseVoucherPanel } from '@/features/Trivo/components/use/UseVoucherPanel';
import { useOfferInUse } from '@/features/Trivo/hooks/useOfferInUse';
import { getOnlineSince } from '@/store/app/selectors';
import { useAppDispatch, useAppSelector } from '@/store/hooks';
import {
  fetchTrivoIVouchers,
  resetTecProductProps,
  setCurrentQuote,
} from '../../state/purchases/voucherActions';
import {
  areVouchersKnown,
  getTrivoIVouchers,
  isLoadingTrivoIVouchers,
  shouldAutoSyncTrivoIVouchers,
} from '../../state/purchases/voucherSelectors';
import { EmptyTabContent } from '../EmptyTabContent';

const ErrorOrOffline = withOfflineScreen(TicketsErrorView);

type Props = { navigateToLocations: (end: TecStopType) => void };

/** The offers of the traveller's vouchers, and the one panel in which they are used. */
export function VoucherList({ navigateToLocations }: Props) {
  const dispatch = useAppDispatch();
  const vouchers = useAppSelector(getTrivoIVouchers);
  const isLoading = useAppSelector(isLoadingTrivoIVouchers);
  const isDue = useAppSelector(shouldAutoSyncTrivoIVouchers);
  const onlineSince = useAppSelector(getOnlineSince);
  // Before anything is drawn: there is no list from an earlier run.
  // biome-ignore lint/correctness/useExhaustiveDependencies: a new connection brings what the last one has kept away.
  useLayoutEffect(() => {
    if (isDue) dispatch(fetchTrivoIVouchers({ isInBackground: true }));
  }, [dispatch, isDue, onlineSince]);

  const refresh = useCallback(() => void dispatch(fetchTrivoIVouchers()), [dispatch]);
  const refreshControl = useRefreshControl({ isRefreshing: isLoading, onRefresh: refresh });
  const { shown, opening, isOpen } = useOfferInUse();
  const { style, contentContainerStyle } = clearOfFloatingButton();

  // What could not be asked for is not an empty list.
  if (!useAppSelector(areVouchersKnown))
    return isLoading ? <Spinner tabIndex={0} /> : <ErrorOrOffline showRefetchButton onPress={refresh} />;
  return (
    <>
      <FlatList
        data={vouchers}
        keyExtractor={({ voucherCode }) => voucherCode}
        renderItem={({ item }) => <VoucherCards voucher={item} />}
        ListEmptyComponent={<EmptyTabContent activeTab="VOUCHERS" showLoginMessage={false} />}
        initialNumToRender={2}
        tabIndex={0}
        refreshControl={refreshControl}
        showsVerticalScrollIndicator={false}
        style={style}
        contentContainerStyle={contentContainerStyle}
      />
      {shown && (
        <UseVoucherPanel key={opening} {...shown} isOpen={isOpen} navigateToLocations={navigateToLocations} />
      )}
    </>
  );
}

const VoucherCards = memo(({ voucher }: { voucher: TrivoVoucherRecord }) => {
  const dispatch = useAppDispatch();
  const use = (offerId: string) => {
    dispatch(resetTecProductProps());
    dispatch(setCurrentQuote({ voucherCode: voucher.voucherCode, offerId }));
  };
  return voucher.offers.map((offer) => {
    const { offerId = '' } = offer;
    return (
      <VoucherOfferCard key={offerId} offer={offer} voucher={voucher} containerStyle={styles.card}>
        {offerId ? <UseVoucherButton onClick={() => use(offerId)} /> : null}
      </VoucherOfferCard>
    );
  });
});

const styles = StyleSheet.create({
  card: { marginTop: spacing['spacing-05'], marginHorizontal: 20 },
});
