import { classText } from '@/features/BuyTicket/rules/productTexts';
import type { Order, OrderItem } from '@/features/Sales/records/orders';
import type { ExchangeOffer, VoucherRecord } from '@/features/Sales/records/vouchers';
import type { Instant } from '@/utils/dates/date';
import { toUIDate } from '@/utils/dates/format';

/** Only a voucher for one thing and one person can be exchanged here. Without a holder it is for whoever has its code. */
export function getSupportedExchange(voucher: VoucherRecord | null) {
  if (voucher?.type !== 'EXCHANGE' || voucher.offers.length > 1 || voucher.holders.length > 1) return null;
  const [[offer], [holder]] = [voucher.offers, voucher.holders];
  return offer ? { id: voucher.id, offer, holder, payer: voucher.organism?.name } : null;
}

export type SupportedExchange = NonNullable<ReturnType<typeof getSupportedExchange>>;

/** Whether an order is what the service makes of the voucher: the same product, and paid for by another. */
export const isExchangeOf = ({ offers }: VoucherRecord, { items }: Order): boolean =>
  items.some(
    ({ product, priceCovered }) =>
      priceCovered?.amount && offers.some((offer) => offer.product.id === product.id),
  );

const dayOf = (time?: Instant) => (time === undefined ? undefined : toUIDate(time, '/'));

/** What the voucher's card says of an offer. */
export const describeOffer = (offer: ExchangeOffer) => ({
  productName: offer.product.name,
  productId: offer.product.id,
  validFrom: dayOf(offer.beginValidityDateTime),
  validUntil: dayOf(offer.endValidityDateTime),
  travelClass: classText(offer),
  journey: [offer.departure, offer.destination].flatMap((place) => place?.name ?? []).join(' - '),
  numberOfRides: offer.product.maxConsumptions,
  description: offer.product.description,
});

/** An offer for whom its voucher was issued to. */
export type ExchangeItem = {
  id: string;
  firstname?: string;
  lastname?: string;
  quote: Pick<ExchangeOffer, 'product' | 'price' | 'priceCovered'>;
};

/** The item as an order has it: there the price is only what is left to pay. */
export const toOrderItem = ({ firstname, lastname, quote }: ExchangeItem): OrderItem => {
  const { product, price, priceCovered } = quote;
  return {
    product,
    traveler: { firstname, lastname },
    price: price && { ...price, amount: price.amount - (priceCovered?.amount ?? 0) },
    priceCovered,
  };
};
