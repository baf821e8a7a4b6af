/*
 * Shows a voucher as a card: a header with the product's name and icon above a body of facts about
 * the traveller, the days and the journey. Voucher takes the header's two props for itself and
 * hands all others on to the body, so a new fact needs only a field in BodyProps and a place in
 * VoucherBody. While it loads, a placeholder stands in for the whole card.
 */
import { StyleSheet, View } from 'react-native';
import { fonts, H14, H16, spacing, useTheme } from '@/designSystem';
import { FadeInView } from '@/designSystem/status/FadeInView';
import { getTicketIcon } from '@/features/BuyTicket/rules/ticketIcon';
import { PurchaseCellTitle } from '@/features/Purchases/components/cell/PurchaseCellTitle';
import { translate } from '@/i18n/translate';
import { fontMultiplierIsBelowThreshold } from '@/services/accessibility';
import { PlaceHolder } from './PlaceHolder';
import { VoucherRow } from './VoucherRow';

type BodyProps = {
  firstName?: string;
  lastName?: string;
  /** Days as they are shown. */
  validFrom?: string;
  validUntil?: string;
  travelClass?: string;
  journey?: string;
  /**
   * Zero is left out just as an unknown number is. The body then gives null and not the 0 itself,
   * which React Native can't draw outside a text.
   */
  numberOfRides?: number;
  description?: string;
};

type HeaderProps = { productName: string; productId: string };

/**
 * The header's props are required there but optional here, so a voucher that is still loading can
 * be drawn without them.
 */
type VoucherProps = Partial<HeaderProps> & BodyProps & { isLoading?: boolean };

/** What an exchange voucher gives, and to whom. */
export function Voucher({ isLoading, productName = '', productId = '', ...body }: VoucherProps) {
  // Read before the return for loading: React needs the same hooks in the same order at each
  // render, also when isLoading changes.
  const { ui_01 } = useTheme().colors;
  if (isLoading)
    return (
      <PlaceHolder
        containerStyle={{ paddingTop: spacing['spacing-05'] }}
        placeHolderStyle={{ height: 425 }}
      />
    );
  return (
    <FadeInView style={[styles.card, { backgroundColor: ui_01 }]}>
      <VoucherHeader productName={productName} productId={productId} />
      <VoucherBody {...body} />
    </FadeInView>
  );
}

export const VoucherHeader = ({ productName, productId }: HeaderProps) => (
  <PurchaseCellTitle title={productName} iconImg={getTicketIcon(productId)} isActive />
);

/**
 * The facts that stay in the rest object go through VoucherRow, which draws nothing for a missing
 * text. The two taken out here have a layout of their own, and so need their own test.
 */
export function VoucherBody({ numberOfRides, description, ...facts }: BodyProps) {
  const { text_01, text_03, interactive_03 } = useTheme().colors;
  // Below a multiplier of 1.5 the two facts of a pair share a row. From 1.5 on each takes the full
  // width, and the wrapping pair puts the second under the first.
  const style = fontMultiplierIsBelowThreshold(1.5) ? styles.half : styles.whole;
  return (
    <View style={styles.body}>
      <View style={styles.pair}>
        <VoucherRow title={translate('purchases.firstName')} text={facts.firstName} style={style} />
        <VoucherRow title={translate('purchases.lastName')} text={facts.lastName} style={style} />
      </View>
      <View style={styles.pair}>
        <VoucherRow title={translate('purchases.validFrom')} text={facts.validFrom} style={style} />
        <VoucherRow title={translate('purchases.validUntil')} text={facts.validUntil} style={style} />
      </View>
      <VoucherRow title={translate('purchases.class')} text={facts.travelClass} />
      <VoucherRow title={translate('journey.journey')} text={facts.journey} />
      {numberOfRides ? (
        <H16 fontFamily={fonts.medium} color={text_01}>
          {translate('voucher.overview.numberOfRides')}{' '}
          <H16 fontFamily={fonts.bold} color={interactive_03}>
            {numberOfRides}
          </H16>
        </H16>
      ) : null}
      {description ? (
        <H14 fontFamily={fonts.book} color={text_03}>
          {description}
        </H14>
      ) : null}
    </View>
  );
}

const styles = StyleSheet.create({
  card: {
    gap: spacing['spacing-05'],
    marginTop: spacing['spacing-05'],
    padding: spacing['spacing-05'],
    borderRadius: 8,
  },
  body: { gap: spacing['spacing-04'] },
  pair: { flexDirection: 'row', flexWrap: 'wrap', gap: spacing['spacing-04'] },
  half: { flex: 1 },
  whole: { width: '100%' },
});
