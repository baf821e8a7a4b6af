import type { PropsWithChildren } from 'react';
import { StyleSheet, View } from 'react-native';
import { Button, ErrorScreen, fonts, H14, H17, Spinner, spacing, useTheme } from '@/designSystem';
import { SpokenAs } from '@/designSystem/selection/SpokenAs';
import type { SplitPrice } from '@/features/Sales/records/vouchers';
import { priceText } from '@/i18n/price';
import { translate } from '@/i18n/translate';
import { useAnnouncementOfChange } from '@/services/accessibility';
import type { VoucherUse } from '../../hooks/useVoucherUse';
import { fullPriceText, isOfferAvailable, spokenPrice } from '../../rules/splitPrice';

export type FormProps = { use: VoucherUse; onSave: () => void; onClose: () => void };

/** The questions of a use, and below them its price and the way to the basket, or why that day won't do. */
export function UseVoucherForm({ use, onSave, onClose, children }: PropsWithChildren<FormProps>) {
  const { problem, price, isPricing, isComplete, askAgain } = use;
  const addText = translate('voucher.claimVoucher.useVoucher.button');
  const priceInButton = price && `(${priceText(price.b2c).replace(' ', '\u00a0')})`;
  return (
    <View style={styles.form}>
      {children}
      {problem && <ErrorScreen message={translate(problem)} style={styles.problem} />}
      {!problem &&
        (askAgain ? (
          <ErrorScreen showRefetchButton onPress={askAgain} style={styles.problem} />
        ) : (
          isComplete && <PriceNote price={price} isPricing={isPricing} />
        ))}
      <View>
        <Button
          type="primary"
          text={!problem && priceInButton ? `${addText} ${priceInButton}` : addText}
          disabled={Boolean(problem) || !price}
          onPress={onSave}
        />
        <Button type="link" text={translate('global.buttons.cancel')} onPress={onClose} style={styles.last} />
      </View>
    </View>
  );
}

function PriceNote({ price, isPricing }: { price?: SplitPrice; isPricing: boolean }) {
  const { text_01, text_02 } = useTheme().colors;
  useAnnouncementOfChange(price && spokenPrice(price));
  return (
    <View style={styles.price}>
      <H14 fontFamily={fonts.book} color={text_02} maxFontSizeMultiplier={2.7}>
        {translate('voucher.claimVoucher.useVoucher.note')}
      </H14>
      {isPricing && <Spinner size="small" extraStyles={styles.pending} />}
      {price && (
        <SpokenAs style={styles.amount} text={spokenPrice(price)}>
          {isOfferAvailable(price) && (
            <H17 fontFamily={fonts.book} color={text_02} style={styles.struck}>
              {fullPriceText(price)}
            </H17>
          )}
          <H17 fontFamily={fonts.bold} color={text_01}>
            {priceText(price.b2c)}
          </H17>
        </SpokenAs>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  form: { gap: spacing['spacing-05'], paddingHorizontal: spacing['spacing-05'] },
  problem: { margin: 0 },
  price: { gap: spacing['spacing-03'] },
  amount: { flexDirection: 'row', flexWrap: 'wrap', columnGap: spacing['spacing-03'], minHeight: 28 },
  // As high as the price that will take its place.
  pending: { flex: 0, flexBasis: 'auto', minHeight: 28, alignItems: 'flex-start' },
  struck: { textDecorationLine: 'line-through' },
  last: { marginBottom: 0 },
});
