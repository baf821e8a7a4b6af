import { itemsFor } from '@/features/Purchases/rules/lostOrder';
import { isOrderPending, isOrderReady } from '@/features/Purchases/rules/orderStatus';
import type { UsageAgreements } from '@/features/Purchases/rules/usageAgreements';
import { isWithin } from '@/features/Purchases/rules/watching';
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

/*
 * An order that nobody lists holds back the next press of its uses: for two minutes as long as nobody knows whether
 * there is one, and for ten since the app was told that there is, with nothing left to pay. The phone's clock may be set
 * right meanwhile, so these count by the service's, too.
 */

export const mayBeMade = ({ confirmedAt, orderedAt }: UnansweredUses) =>
  confirmedAt === undefined && isWithin(120, orderedAt);

const isBeingMade = ({ confirmedAt, createdAt }: UnansweredUses) =>
  confirmedAt !== undefined && [confirmedAt, createdAt].some((time) => isWithin(600, time));

/** Its page has led back, but the provider does not say what has become of the payment. */
export const mayBePaid = ({ isFree, paymentId, orderedAt }: UnansweredUses) =>
  !isFree && paymentId !== undefined && isWithin(600, orderedAt);

/** Whether its order of that use is listed as failed. An older one is that of another press. */
const hasFailed = ({ createdAt = Infinity }: UnansweredUses, use: VoucherUse, listed: readonly Order[]) =>
  listed
    .filter((order) => !isOrderReady(order) && !isOrderPending(order))
    .filter(({ creationDateTime = 0 }) => creationDateTime >= createdAt)
    .some(({ items }) => itemsFor([use], items)[0]);

/** The orders with which one of these uses went out before. */
export const ordersOf = (presses: readonly UnansweredUses[], basket: Basket): UnansweredUses[] =>
  presses.filter(({ uses }) =>
    uses.some((ordered) => basket.some((use) => isSame(toVoucherUse(use), ordered))),
  );

/**
 * What those orders have brought after all: which uses of the basket are found there, and which are left. One that is to
 * be paid may be listed before anybody has. Until all is carried out, those found are awaited, and so are those that are
 * surely being made, though nothing lists them.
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
  const isAwaited = (use: TrivoVoucherBasketItem) =>
    ordersOf(presses, [use]).some(
      (press) => isBeingMade(press) && !hasFailed(press, toVoucherUse(use), listed),
    );
  return {
    agreements,
    found,
    left: basket.filter((use) => !found.includes(use)),
    awaited: basket.filter((use) => found.includes(use) || isAwaited(use)),
  };
}
