import { getIngenicoReturnDeeplink, getSalesChannel } from '@/config/settings';
import type { TravelerCard, User } from '@/features/MyOrvel/records';
import { profileLanguageToLanguage } from '@/features/MyOrvel/rules/user';
import type { SelectedPaymentMethod } from '@/features/Payments/records';
import type {
  TrivoCreateOrderRequest,
  TrivoOrderItemInput,
  TrivoVoucherBasketItem,
} from '@/features/Sales/records/vouchers';
import { toDateString } from '@/utils/dates/format';
import { cardNumberFor } from './travelCard';
import { travelerInputOf } from './travelerInput';

const idOf = (stop?: { id: number }) => (stop ? `${stop.id}` : undefined);

/** An upgrade is paid apart: the price that the item was added with, then what first class costs more. */
function paymentSplitsOf({ quote, quoteBeforeUpgrade }: TrivoVoucherBasketItem) {
  const supplement = quoteBeforeUpgrade?.upgradeQuote?.upgradeprice;
  return [(quoteBeforeUpgrade ?? quote).price, ...(supplement ? [supplement] : [])];
}

type Payer = {
  user: User;
  travelCards: readonly TravelerCard[];
  /** The card that the checkout shows. */
  cardNumber?: string;
  paymentMethod: SelectedPaymentMethod;
};

/** The order for the voucher basket, as the sales service takes it. Each item names its own stops. */
export const createOrderTrivoVoucherInput = (
  basket: readonly TrivoVoucherBasketItem[],
  { user, travelCards, cardNumber, paymentMethod }: Payer,
): TrivoCreateOrderRequest => ({
  clientCode: user.id,
  salesChannel: getSalesChannel(),
  language: profileLanguageToLanguage(user.language) ?? 'en',
  date: toDateString(),
  items: basket.map(
    (item): TrivoOrderItemInput => ({
      voucher: { voucherCode: item.voucherDetails?.voucherCode, offerId: item.offer.offerId, quantity: 1 },
      product: {
        productCatalogId: item.quote.productCatalogId,
        productType: item.quote.productType,
        productConfiguration: item.quote.productConfiguration,
        paymentSplits: paymentSplitsOf(item),
        signedPricingData: item.quote.signature,
        tecDeparture: idOf(item.departure),
        tecDestination: idOf(item.arrival),
      },
      traveler: travelerInputOf(user),
      organismNumber: item.offer.organismNumber,
      kolvoCardNumber: cardNumberFor(item, travelCards, cardNumber),
    }),
  ),
  payment: { product: paymentMethod.paymentProduct?.id, returnUri: getIngenicoReturnDeeplink() },
});
