/*
 * Draws two runs of lines on one coloured panel: first the product groups in the order inSections
 * returns them, then the voucher uses in the order given. A product line goes to StalloOrderLine
 * when its quote is a car park's and to OrderLine otherwise, while every voucher use goes to
 * TrivoCheckoutLine. No state is kept here: amounts arrive with the groups, and a removal is
 * handed back through the callback.
 */
import { StyleSheet, View } from 'react-native';
import { spacing, useTheme } from '@/designSystem';
import type { BasketItemGroup, OtherProductQuote } from '@/features/Sales/records/products';
import type { TrivoVoucherBasketItem } from '@/features/Sales/records/vouchers';
import { inSections } from '../../rules/checkout';
import { isCarPark } from '../../rules/quotes';
import { OrderLine } from '../orderLine/OrderLine';
import { StalloOrderLine } from '../orderLine/StalloOrderLine';
import { TrivoCheckoutLine } from '../orderLine/TrivoCheckoutLine';

type Props = {
  basketItems: readonly BasketItemGroup[];
  /**
   * Used by car-park lines alone, which look up their name in it and fall back to the product's
   * own name.
   */
  quotesForOtherProducts: readonly OtherProductQuote[];
  /** The card that car-park tickets go on. */
  travelerCard?: string;
  /**
   * Left out, it counts as empty and adds no lines.
   */
  trivoVoucherBasket?: readonly { basketItem: TrivoVoucherBasketItem; amount: number }[];
  /**
   * Reaches the voucher lines only; product lines offer no removal here.
   */
  removeFromTheBasket?: (item: TrivoVoucherBasketItem) => void;
};

/** All that is about to be bought, on a panel that continues the header. */
export function CheckoutSummary({
  basketItems,
  quotesForOtherProducts,
  travelerCard,
  trivoVoucherBasket = [],
  removeFromTheBasket,
}: Props) {
  // Fills the panel and the triangle alike, so that the two look like one shape.
  const { top_navigation_ui_01: panelColor } = useTheme().colors;
  return (
    <View>
      <View role="list" style={[styles.panel, { backgroundColor: panelColor }]}>
        {inSections(basketItems).map(({ basketItem, amount }, position) => (
          <View key={basketItem.id} role="listitem" style={position > 0 && styles.following}>
            {isCarPark(basketItem.quote) ? (
              <StalloOrderLine
                item={basketItem}
                amount={amount}
                quotesFotOtherProducts={quotesForOtherProducts}
                travelerCard={travelerCard}
              />
            ) : (
              <OrderLine item={basketItem} amount={amount} />
            )}
          </View>
        ))}
        {trivoVoucherBasket.map(({ basketItem, amount }, position) => (
          // biome-ignore lint/suspicious/noArrayIndexKey: a use has no identity, and its line no state
          <View key={position} role="listitem" style={position > 0 && styles.following}>
            <TrivoCheckoutLine
              trivoVoucherBasket={basketItem}
              amount={amount}
              removeFromTheBasket={removeFromTheBasket}
            />
          </View>
        ))}
      </View>
      <View style={[styles.triangle, { borderTopColor: panelColor }]} />
    </View>
  );
}

/**
 * The triangle has no size of its own: transparent side borders of 12 each and a top border of 10
 * leave a pointer 24 wide and 10 high, facing down.
 */
const styles = StyleSheet.create({
  panel: { paddingHorizontal: spacing['spacing-05'], paddingBottom: spacing['spacing-02'] },
  // The panel is dark in both themes.
  following: { borderTopWidth: StyleSheet.hairlineWidth, borderTopColor: 'rgba(255,255,255,.3)' },
  triangle: {
    alignSelf: 'center',
    borderTopWidth: 10,
    borderLeftWidth: 12,
    borderRightWidth: 12,
    borderLeftColor: 'transparent',
    borderRightColor: 'transparent',
  },
});
