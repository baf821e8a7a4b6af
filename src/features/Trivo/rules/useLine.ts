import { PTO_CONSTANT } from '@/config/operator';
import { classText } from '@/features/BuyTicket/rules/productTexts';
import type { TrivoVoucherBasketItem } from '@/features/Sales/records/vouchers';
import { translate } from '@/i18n/translate';
import { toUIDate } from '@/utils/dates/format';
import { toCamelCase } from '@/utils/text';
import { isPTO } from './isPTO';
import { quotedDays } from './quotedDays';

function daysText({ quote }: TrivoVoucherBasketItem) {
  const { first, last } = quotedDays(quote);
  if (!first) return undefined;
  const validFrom = toUIDate(first, '/');
  return last
    ? translate('checkout.basket.validFromUntil', { validFrom, validUntil: toUIDate(last, '/') })
    : translate('checkout.basket.unlimitedVoucher', { validFrom });
}

/** What the line for one use of an offer says. */
export function describeUse(item: TrivoVoucherBasketItem) {
  const { offer, quote, beneficary } = item;
  const { id, name } = offer.product;
  // Of the partners' products, only the one between two stops knows classes, and its stops are chosen.
  const isBetweenStops = id === PTO_CONSTANT.TECNEXT;
  const hasClass = isBetweenStops || !isPTO(id);
  const [from, to] = isBetweenStops ? [item.departure, item.arrival] : [offer.departure, offer.destination];
  return {
    name,
    traveller: [beneficary?.firstName, beneficary?.lastName].filter(Boolean).join(' '),
    price: quote.price.b2c,
    hasUnitPrice: !isBetweenStops,
    classAndDays: [hasClass && classText(offer), daysText(item)].filter(Boolean).join(', '),
    departure: toCamelCase(from?.name),
    destination: toCamelCase(to?.name),
  };
}
