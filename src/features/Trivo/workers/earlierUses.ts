import { type SagaGenerator, select } from 'typed-redux-saga';
import { ErrorCategories } from '@/errors/codes';
import { OrvelError } from '@/errors/OrvelError';
import type { UsageAgreements } from '@/features/Purchases/rules/usageAgreements';
import { getUnansweredUses } from '@/features/Purchases/state/purchases/selectors';
import { orderQuestion } from '@/features/Purchases/workers/sendOrder';
import type { UnansweredUses } from '@/features/Sales/records/orders';
import type { TrivoVoucherBasketItem } from '@/features/Sales/records/vouchers';
import { findLostUses, ordersOf } from '../rules/lostUses';
import { areCarriedOut, CARRYING_OUT_MS, findUsageAgreementsSaga } from './usageAgreements';

type Basket = readonly TrivoVoucherBasketItem[];
export type EarlierUses = ReturnType<typeof findLostUses> & { agreements: UsageAgreements };

/** The phone's clock may be hours ahead of the service's. Orders from before the press are mostly known by their ids. */
const FARTHEST_MS = 24 * 3_600_000;

const isYoung = ({ orderedAt }: UnansweredUses) => Date.now() - orderedAt < CARRYING_OUT_MS;

/** What these presses have made of the basket, as far as the service lists it. */
export function* findUses(basket: Basket, presses: readonly UnansweredUses[]) {
  const since = Math.min(Date.now(), ...presses.map(({ orderedAt }) => orderedAt)) - FARTHEST_MS;
  const agreements = yield* findUsageAgreementsSaga(new Date(since).toISOString());
  return findLostUses(agreements ?? [], basket, presses);
}

/**
 * What earlier presses have made of the basket after all, so that no use is spent or paid twice. It throws as long as a
 * free one may still be carried out. One that is to be paid is pending until then, and mostly because nobody has paid.
 */
export function* findEarlier(basket: Basket): SagaGenerator<EarlierUses | undefined> {
  const presses = ordersOf(yield* select(getUnansweredUses), basket);
  if (presses.length === 0) return undefined;
  let earlier: ReturnType<typeof findLostUses>;
  try {
    earlier = yield* findUses(basket, presses);
  } catch (failure) {
    // Whoever has closed the page, and pays anew after minutes, knows what they have paid.
    if (presses.some((press) => press.isFree || isYoung(press))) throw failure;
    return undefined;
  }
  const { agreements, left } = earlier;
  if (agreements && (left.length === 0 || areCarriedOut(agreements))) return { ...earlier, agreements };
  if (!agreements && !presses.some((press) => press.isFree && isYoung(press))) return undefined;
  throw new OrvelError(orderQuestion.type, {
    category: ErrorCategories.UNKNOWN,
    message: 'An earlier order may still be carried out',
  });
}
