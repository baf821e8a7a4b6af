import type { SplitPrice } from '@/features/Sales/records/vouchers';
import { getCurrencySymbol, priceText, priceToString } from '@/i18n/price';
import { translate } from '@/i18n/translate';

/* What the customer pays is the `b2c` part; others pay the rest. */

export const voucherCurrency = ({ b2c }: SplitPrice) => b2c.currency;

export const priceAfterDiscount = ({ b2c }: SplitPrice) => priceToString(b2c.amount, b2c.currency);

export const totalPrice = ({ b2b, b2c, gov }: SplitPrice) =>
  priceToString(b2b.amount + b2c.amount + gov.amount, b2b.currency);

/** Whether the whole price is worth showing beside the customer's. */
export const isOfferAvailable = ({ b2b, gov }: SplitPrice) => b2b.amount + gov.amount > 0;

export const fullPriceText = (price: SplitPrice): string =>
  `${getCurrencySymbol(voucherCurrency(price))} ${totalPrice(price)}`;

/** For a screen reader, which doesn't tell that a price is struck through. */
export const spokenPrice = (price: SplitPrice): string =>
  isOfferAvailable(price)
    ? translate('voucher.claimVoucher.useVoucher.originalAndDiscountPrice', {
        originalPrice: fullPriceText(price),
        discountPrice: priceText(price.b2c),
      })
    : priceText(price.b2c);
