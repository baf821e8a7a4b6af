import { type SagaGenerator, select } from 'typed-redux-saga';
import { ErrorCategories } from '@/errors/codes';
import { OrvelError } from '@/errors/OrvelError';
import { askPayment } from '@/features/Payments/workers/hostedCheckout';
import type { UsageAgreements } from '@/features/Purchases/rules/usageAgreements';
import { getUnansweredUses } from '@/features/Purchases/state/purchases/selectors';
import { orderQuestion } from '@/features/Purchases/workers/sendOrder';
import type { UnansweredUses } from '@/features/Sales/records/orders';
import type { TrivoVoucherBasketItem } from '@/features/Sales/records/vouchers';
import { findLostUses, mayBeMade, ordersOf } from '../rules/lostUses';
import { areCarriedOut, findUsageAgreementsSaga } from './usageAgreements';

type Basket = readonly TrivoVoucherBasketItem[];
type LostUses = ReturnType<typeof findLostUses>;
export type EarlierUses = LostUses & { agreements: UsageAgreements };
/** Nothing of them is carried out yet. */
type AwaitedUses = Pick<LostUses, 'awaited'> & { agreements?: undefined };

/** The phone's clock may be hours ahead of the service's. Orders from before the press are mostly known by their ids. */
const FARTHEST_MS = 24 * 3_600_000;

/** What these presses have made of the basket, as far as the service lists it. */
export function* findUses(basket: Basket, presses: readonly UnansweredUses[]) {
  const times = presses.map(({ createdAt, orderedAt }) => createdAt ?? orderedAt);
  const since = Math.min(Date.now(), ...times) - FARTHEST_MS;
  const agreements = yield* findUsageAgreementsSaga(new Date(since).toISOString());
  return findLostUses(agreements ?? [], basket, presses);
}

/** The orders with uses of the basket. The app may have ended before it heard that one is paid. */
function* selectPresses(basket: Basket) {
  for (const press of ordersOf(yield* select(getUnansweredUses), basket))
    if (!press.isFree) yield* askPayment(press);
  return ordersOf(yield* select(getUnansweredUses), basket);
}

/**
 * What earlier presses have made of the basket after all, or what they are surely making, so that no use is spent or
 * paid twice. It throws as long as a free one may still be carried out. One that is to be paid is pending until then,
 * and mostly because nobody has paid.
 */
export function* findEarlier(basket: Basket): SagaGenerator<EarlierUses | AwaitedUses | undefined> {
  const presses = yield* selectPresses(basket);
  if (presses.length === 0) return undefined;
  let earlier: LostUses;
  try {
    earlier = yield* findUses(basket, presses);
  } catch (failure) {
    const { awaited } = findLostUses([], basket, presses);
    if (awaited.length > 0) return { awaited };
    // Whoever has closed the page, and pays anew after minutes, knows what they have paid.
    if (presses.some((press) => press.isFree || mayBeMade(press))) throw failure;
    return undefined;
  }
  const { agreements, left, awaited } = earlier;
  if (agreements && (left.length === 0 || areCarriedOut(agreements))) return { ...earlier, agreements };
  if (awaited.length > 0) return { awaited };
  if (!presses.some((press) => press.isFree && mayBeMade(press))) return undefined;
  throw new OrvelError(orderQuestion.type, {
    category: ErrorCategories.UNKNOWN,
    message: 'An earlier order may still be carried out',
  });
}
