import { type ReactNode, useState } from 'react';
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { spacing, useTheme } from '@/designSystem';
import {
  getSignedInUser,
  getTravelCardsStatus,
  isLoadingTravelCards,
} from '@/features/MyOrvel/state/profile/selectors';
import type { TrivoOffer, TrivoVoucherRecord } from '@/features/Sales/records/vouchers';
import { translate } from '@/i18n/translate';
import { useTime } from '@/services/clock';
import { useAppSelector } from '@/store/hooks';
import { readDate } from '@/utils/dates/date';
import { useHasActiveTrivo } from '../../hooks/subscriptions';
import { getOfferMessages, getOfferState, type OfferState } from '../../rules/offerState';
import { expiryText } from '../../rules/offerTexts';
import { getTrivoVoucherBasket } from '../../state/selectors';
import { OfferSummary } from './OfferSummary';
import { VoucherMessageList } from './VoucherMessages';
import { VoucherOfferDetails } from './VoucherOfferDetails';

type Props = {
  offer: TrivoOffer;
  /** The one that holds the offer. */
  voucher: TrivoVoucherRecord;
  /** Leaves only what the offer is worth: the voucher is not the traveller's yet. */
  hideUseVoucher?: boolean;
  containerStyle?: StyleProp<ViewStyle>;
  /** The way to use the offer, as long as nothing stands in it. */
  children?: ReactNode;
};

/** One offer of a zone-subscription voucher. */
export function VoucherOfferCard({ offer, voucher, hideUseVoucher, containerStyle, children }: Props) {
  const { voucherIndus_background, voucherIndus_background_used } = useTheme().colors;
  const now = useTime('day');
  const basket = useAppSelector(getTrivoVoucherBasket);
  const state = getOfferState(offer, voucher, basket, now);
  const { countLeft, isSpent, isExpired } = state;

  return (
    <View
      style={[
        styles.card,
        { backgroundColor: isSpent || isExpired ? voucherIndus_background_used : voucherIndus_background },
        containerStyle,
      ]}
    >
      <OfferSummary offer={offer} tags={tagsOf(voucher, state)} countLeft={countLeft} isSpent={isSpent} />
      {!hideUseVoucher && (
        <UsePart offer={offer} voucher={voucher} state={state}>
          {children}
        </UsePart>
      )}
    </View>
  );
}

function tagsOf(
  { status, validity: { to } }: TrivoVoucherRecord,
  { isExpired, isCloseToExpiry }: OfferState,
) {
  if (status === 'CONSUMED') return [translate('voucher.claimVoucher.used')];
  if (status === 'REVOKED') return [translate('voucher.claimVoucher.revoked')];
  if (isExpired) return [translate('voucher.claimVoucher.expired')];
  return isCloseToExpiry && to !== undefined ? [expiryText(to)] : [];
}

type UsePartProps = {
  offer: TrivoOffer;
  voucher: TrivoVoucherRecord;
  state: OfferState;
  children: ReactNode;
};

/** The terms of the offer, and either the way to use it or what stands in that way. */
function UsePart({ offer, voucher, state, children }: UsePartProps) {
  const [isOpen, setOpen] = useState(false);
  const user = useAppSelector(getSignedInUser);
  const hasCard = useAppSelector(getTravelCardsStatus);
  const isLoadingCards = useAppSelector(isLoadingTravelCards);
  const messages = getOfferMessages(offer, voucher, state, {
    age: user ? readDate().diff(readDate(user.birthdate), 'year') : undefined,
    lacksTravelCard: user !== null && !hasCard && !isLoadingCards,
    hasSubscription: useHasActiveTrivo(),
  });
  const isUsable = messages.length === 0 && voucher.status === 'ACTIVE';

  return (
    <>
      <VoucherOfferDetails
        open={isOpen}
        toggleOpen={() => setOpen(!isOpen)}
        dateFrom={offer.beginValidityDate}
        dateTo={offer.endValidityDate}
        isUnlimited={offer.quantity.type === 'UNLIMITED'}
        issuer={voucher.issuedBy?.name}
        voucherCode={voucher.voucherCode}
        description={offer.product.description}
        productName={offer.product.name}
        productLink={offer.product.moreInfoURL}
      />
      <VoucherMessageList messages={messages} />
      {isUsable && children}
    </>
  );
}

const styles = StyleSheet.create({
  card: { gap: spacing['spacing-03'], padding: spacing['spacing-05'], borderRadius: 8 },
});
