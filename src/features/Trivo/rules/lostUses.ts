import { itemsBeside } from '@/features/Purchases/rules/lostOrder';
import { isOrderPending, isOrderReady } from '@/features/Purchases/rules/orderStatus';
import type { UsageAgreements } from '@/features/Purchases/rules/usageAgreements';
import type { Order, UnansweredOrder } from '@/features/Sales/records/orders';
import type { TrivoVoucherBasketItem } from '@/features/Sales/records/vouchers';
import { quotedDays } from './quotedDays';

/** What an earlier press has made of these uses after all: each is known by its product, class and first day. */
export function findLostUses(
  agreements: readonly Order[],
  uses: readonly TrivoVoucherBasketItem[],
  { knownIds }: UnansweredOrder,
): UsageAgreements | undefined {
  const [first, ...others] = agreements
    .filter(({ id }) => !knownIds.includes(id))
    .filter((agreement) => isOrderPending(agreement) || isOrderReady(agreement));
  const wanted = uses.map(({ offer, quote }) => ({
    productId: offer.product.id ?? '',
    travelClass: offer.travelClass,
    travelDate: quotedDays(quote).first,
  }));
  const items = [first, ...others].flatMap((agreement) => agreement?.items ?? []);
  return first && itemsBeside(wanted, items) ? [first, ...others] : undefined;
}
