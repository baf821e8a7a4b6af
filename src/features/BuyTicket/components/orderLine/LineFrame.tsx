/*
 * Provides the shared building blocks of order lines: the frame with its name, quantity and
 * prices, the smaller detail texts below it, and a placeholder for loading. The line components
 * pass ready-made names and prices into LineFrame and put LineDetail elements inside it as
 * children. Nothing is calculated here; in particular, the total is shown as given and not
 * multiplied by the amount.
 */
import type { PropsWithChildren, ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { fonts, H14, H15, spacing, useTheme } from '@/designSystem';
import type { Price } from '@/features/Sales/records/products';
import { PlaceHolder } from '@/features/Trivo/components/voucher/PlaceHolder';
import { priceText } from '@/i18n/price';
import { translate } from '@/i18n/translate';
import { fontMultiplierIsBelowThreshold } from '@/services/accessibility';

/* What all lines of a basket or an order are made of. They stand on the brand's colour. */

type LineFrameProps = PropsWithChildren<{
  name: string;
  traveller?: string;
  /**
   * Shown as "x 2" for two, while a screen reader gets a translated phrase for the quantity
   * instead.
   */
  amount: number;
  total?: Price;
  /** With it, the total is struck through. */
  remaining?: Price;
  /** A control at the end of the line. */
  action?: ReactNode;
}>;

/** What, for whom, how many and for how much; its children are the details below that. */
export function LineFrame({ name, traveller, amount, total, remaining, action, children }: LineFrameProps) {
  const color = useTheme().colors.operation_text_01;
  // With normal text the name, quantity and price share the row 3 to 1 to 2: of 300 units left
  // beside the action they get 150, 50 and 100. With large text the name takes the full width, and
  // the row's wrapping moves the rest below it.
  const hasColumns = fontMultiplierIsBelowThreshold(1.5);
  return (
    <View style={styles.line}>
      <View style={styles.row}>
        <View style={hasColumns ? styles.name : styles.wholeWidth}>
          <H15 fontFamily={fonts.bold} color={color}>
            {name}
          </H15>
          {traveller ? (
            <H14 fontFamily={fonts.book} color={color}>
              {traveller}
            </H14>
          ) : null}
        </View>
        <H15
          fontFamily={fonts.bold}
          color={color}
          style={hasColumns && [styles.amount, styles.atTheEnd]}
          accessibilityLabel={translate('checkout.accessibility.quantity', { amount })}
        >
          {`x ${amount}`}
        </H15>
        <View style={hasColumns ? styles.price : styles.rest}>
          {total && <LinePrice price={total} isStruck={remaining !== undefined} />}
          {remaining && <LinePrice price={remaining} />}
        </View>
        {action}
      </View>
      {children}
    </View>
  );
}

/**
 * The struck line is only visible: the spoken label is the same for a struck price and a valid
 * one. With both prices given, the struck total stands above the remaining one.
 */
const LinePrice = ({ price, isStruck }: { price: Price; isStruck?: boolean }) => (
  <H15
    fontFamily={fonts.bold}
    color={useTheme().colors.operation_text_01}
    style={[styles.atTheEnd, isStruck && styles.struck]}
    accessibilityLabel={translate('checkout.accessibility.price', { price: priceText(price) })}
  >
    {priceText(price)}
  </H15>
);

/**
 * Accepts false, null and undefined so that callers can write a condition straight into the prop,
 * as in unitPrice && priceText(unitPrice). An empty text draws nothing either, so no blank line is
 * left in the gap between details.
 */
export function LineDetail({ text }: { text?: string | false | null }) {
  const color = useTheme().colors.operation_text_02;
  return text ? (
    <H14 fontFamily={fonts.book} color={color}>
      {text}
    </H14>
  ) : null;
}

/** Stands for a line that is still loading. */
export const LinePlaceholder = () => <PlaceHolder placeHolderStyle={styles.placeholder} />;

/**
 * In the wrapped layout the price grows over the free width of its row, which keeps its
 * right-aligned text at the far edge.
 */
const styles = StyleSheet.create({
  line: { gap: spacing['spacing-01'], paddingVertical: spacing['spacing-04'] },
  row: { flexDirection: 'row', flexWrap: 'wrap', marginBottom: spacing['spacing-02'] },
  name: { flex: 3 },
  wholeWidth: { width: '100%' },
  amount: { flex: 1 },
  price: { flex: 2 },
  rest: { flexGrow: 1 },
  atTheEnd: { textAlign: 'right' },
  struck: { textDecorationLine: 'line-through', opacity: 0.85 },
  placeholder: { height: 104 },
});
