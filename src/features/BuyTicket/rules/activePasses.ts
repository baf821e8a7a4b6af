import { hasRidesLeft } from '@/features/Purchases/rules/filters';
import type { Receivable } from '@/features/Sales/records/orders';
import type { Instant } from '@/utils/dates/date';

/** One that has not begun yet counts too: the trip may lie ahead as well. */
const isActivePass = (pass: Receivable, now: Instant) =>
  pass.type === 'PASS' &&
  pass.status === 'READY' &&
  hasRidesLeft(pass) &&
  (pass.endValidityDateTime ?? now) > now;

/** The passes that already cover a purchase. Without a list of what is sold for its route, all active ones do. */
export const filterActivePassesMatchingQuotes = (
  receivables: readonly Receivable[],
  quotes?: readonly { product: { id: string } }[] | null,
  now: Instant = Date.now(),
) =>
  receivables
    .filter((receivable) => isActivePass(receivable, now))
    .filter(({ productId }) => quotes?.some(({ product }) => product.id === productId) ?? true);
