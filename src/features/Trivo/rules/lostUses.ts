import { itemsFor } from '@/features/Purchases/rules/lostOrder';
import { isOrderPending, isOrderReady } from '@/features/Purchases/rules/orderStatus';
import type { UsageAgreements } from '@/features/Purchases/rules/usageAgreements';
import type { Order, UnansweredUses, VoucherUse } from '@/features/Sales/records/orders';
import type { TrivoVoucherBasketItem } from '@/features/Sales/records/vouchers';
import { isSame } from '@/utils/value';
import { quotedDays } from './quotedDays';

type Basket = readonly TrivoVoucherBasketItem[];

export const toVoucherUse = ({ offer, quote, departure, arrival }: TrivoVoucherBasketItem): VoucherUse => ({
  productId: offer.product.id ?? '',
  travelClass: offer.travelClass,
  travelDate: quotedDays(quote).first,
  fromZone: departure && String(departure.zone),
  toZone: arrival && String(arrival.zone),
});

/** The orders with which one of these uses went out before. */
export const ordersOf = (presses: readonly UnansweredUses[], basket: Basket): UnansweredUses[] =>
  presses.filter(
    ({ uses }) => !uses || uses.some((ordered) => basket.some((use) => isSame(toVoucherUse(use), ordered))),
  );

/**
 * What those orders have brought after all: which uses of the basket are found there, and which are left. One that is to
 * be paid may be listed before anybody has.
 */
export function findLostUses(listed: readonly Order[], basket: Basket, presses: readonly UnansweredUses[]) {
  const areFree = presses.every(({ isFree }) => isFree);
  const made = listed
    .filter(({ id }) => !presses.every(({ knownIds }) => knownIds.includes(id)))
    .filter((order) => isOrderReady(order) || (areFree && isOrderPending(order)));
  const ordered = basket.filter((use) => ordersOf(presses, [use]).length > 0);
  const items = itemsFor(
    ordered.map(toVoucherUse),
    made.flatMap((order) => order.items),
  );
  const [first, ...others] = made.filter((order) => order.items.some((item) => items.includes(item)));
  const agreements: UsageAgreements | undefined = first && [first, ...others];
  const found = ordered.filter((_, place) => items[place]);
  return { agreements, found, left: basket.filter((use) => !found.includes(use)) };
}
