import { put, type SagaGenerator, select } from 'typed-redux-saga';
import { ErrorCategories } from '@/errors/codes';
import { OrvelError } from '@/errors/OrvelError';
import { askPayment } from '@/features/Payments/workers/hostedCheckout';
import type { UsageAgreements } from '@/features/Purchases/rules/usageAgreements';
import { forgetUses } from '@/features/Purchases/state/purchases/actions';
import { getUnansweredUses } from '@/features/Purchases/state/purchases/selectors';
import { hearOfLateReturns } from '@/features/Purchases/workers/lateReturns';
import { orderQuestion } from '@/features/Purchases/workers/sendOrder';
import type { UnansweredUses } from '@/features/Sales/records/orders';
import type { TrivoVoucherBasketItem } from '@/features/Sales/records/vouchers';
import { findLostUses, mayBeMade, mayBePaid, ordersOf } from '../rules/lostUses';
import { areCarriedOut, findUsageAgreementsSaga } from './usageAgreements';

type Basket = readonly TrivoVoucherBasketItem[];
type LostUses = ReturnType<typeof findLostUses>;

export type MadeUses = LostUses & { agreements: UsageAgreements };

/** What earlier presses have come to: nothing, perhaps a payment, uses that are being made, or some carried out. */
type EarlierUses =
  | { state: 'none' }
  | { state: 'perhapsPaid' }
  | { state: 'awaited'; awaited: Basket }
  | ({ state: 'made' } & MadeUses);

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
  yield* hearOfLateReturns();
  for (const press of ordersOf(yield* select(getUnansweredUses), basket))
    if (!press.isFree && (yield* askPayment(press)) === 'refused') yield* put(forgetUses(press));
  return ordersOf(yield* select(getUnansweredUses), basket);
}

/** Without a list of orders, only what the app itself knows of them counts. */
function* findAsFarAsKnown(basket: Basket, presses: readonly UnansweredUses[]) {
  try {
    return { uses: yield* findUses(basket, presses) };
  } catch (failure) {
    return { uses: findLostUses([], basket, presses), failure };
  }
}

const unsettled = () =>
  new OrvelError(orderQuestion.type, {
    category: ErrorCategories.UNKNOWN,
    message: 'An earlier order may still be carried out',
  });

/**
 * What earlier presses have made of the basket after all, or what they are surely making, so that no use is spent or
 * paid twice. It throws as long as nobody can tell: a free one may still be carried out. One that is to be paid is
 * pending until then, and mostly because nobody has paid, unless its page has led back.
 */
export function* findEarlier(basket: Basket): SagaGenerator<EarlierUses> {
  const presses = yield* selectPresses(basket);
  if (presses.length === 0) return { state: 'none' };

  const { uses, failure } = yield* findAsFarAsKnown(basket, presses);
  const { agreements, left, awaited } = uses;
  if (agreements && (left.length === 0 || areCarriedOut(agreements)))
    return { state: 'made', ...uses, agreements };
  if (awaited.length > 0) return { state: 'awaited', awaited };

  if (presses.some(mayBePaid)) return { state: 'perhapsPaid' };

  // Without a list, an older free use may be there as well. But whoever has closed the page, and pays anew after minutes,
  // knows what they have paid.
  const isUnsettled = (press: UnansweredUses) =>
    failure ? press.isFree || mayBeMade(press) : press.isFree && mayBeMade(press);
  if (presses.some(isUnsettled)) throw failure ?? unsettled();
  return { state: 'none' };
}
