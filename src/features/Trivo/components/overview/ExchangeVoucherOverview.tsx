import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { spacing } from '@/designSystem';
import { OnOperationColor } from '@/designSystem/theme/OnOperationColor';
import { AcceptedTermsAndConditionsRow } from '@/features/BuyTicket/components/checkout/AcceptedTermsAndConditionsRow';
import type { VoucherRecord } from '@/features/Sales/records/vouchers';
import { translate } from '@/i18n/translate';
import { HapticEvents, triggerHaptic } from '@/services/haptics';
import { getCurrentLanguage } from '@/store/app/selectors';
import { useAppSelector } from '@/store/hooks';
import { describeOffer, getSupportedExchange, type SupportedExchange } from '../../rules/exchange';
import { isExchangingVoucher, isFetchingVoucher } from '../../state/selectors';
import { OfferDetails } from '../voucher/OfferDetails';
import { PriceInfo } from '../voucher/PriceInfo';
import { Voucher } from '../voucher/Voucher';
import { OverviewLayout } from './OverviewLayout';

type Props = {
  /** Null until it is there. */
  voucher: VoucherRecord | null;
  exchange: () => void;
  askForTerms: () => void;
  cancelRedeem: () => void;
};

/** What a voucher is exchanged for. One that can't be exchanged here keeps its placeholders, below the alert that says so. */
export function ExchangeVoucherOverview({ voucher, exchange, askForTerms, cancelRedeem }: Props) {
  const [hasAccepted, setAccepted] = useState(false);
  const language = useAppSelector(getCurrentLanguage);
  const isFetching = useAppSelector(isFetchingVoucher);
  const isExchanging = useAppSelector(isExchangingVoucher);
  const supported = isFetching ? null : getSupportedExchange(voucher);

  const toggleTerms = () => {
    triggerHaptic(HapticEvents.CHECK_CHECKBOX);
    setAccepted(!hasAccepted);
  };

  return (
    <OverviewLayout
      title={translate('voucher.overview.title')}
      text={translate('voucher.overview.description')}
      redeem={{
        text: translate(isExchanging ? 'global.isLoading' : 'voucher.overview.addToMyPurchases'),
        onPress: hasAccepted ? exchange : askForTerms,
        disabled: isExchanging || !supported,
      }}
      cancel={{ onPress: cancelRedeem, disabled: isFetching }}
    >
      {supported ? (
        <>
          <Exchange {...supported} />
          <View style={styles.terms}>
            <OnOperationColor>
              <AcceptedTermsAndConditionsRow
                hasAcceptedTermsAndConditions={hasAccepted}
                onToggle={toggleTerms}
                language={language}
              />
            </OnOperationColor>
          </View>
        </>
      ) : (
        <>
          <OfferDetails isLoading />
          <Voucher isLoading />
          <PriceInfo isLoading />
        </>
      )}
    </OverviewLayout>
  );
}

function Exchange({ id, offer, holder, payer }: SupportedExchange) {
  return (
    <>
      {payer ? <OfferDetails text={translate('voucher.offeredBy', { name: payer })} /> : null}
      <Voucher {...describeOffer(offer)} firstName={holder?.firstname} lastName={holder?.lastname} />
      <PriceInfo items={[{ id, ...holder, quote: offer }]} showItemDetails={false} />
    </>
  );
}

// The row brings the margins of a page that has none.
const styles = StyleSheet.create({ terms: { marginHorizontal: -spacing['spacing-05'] } });
