import { hasRidesLeft } from '@/features/Purchases/rules/filters';
import type { Receivable, StationReference } from '@/features/Sales/records/orders';
import { isSameStation } from '@/features/Sales/rules/stations';
import { getToldEnd } from '@/features/Sales/rules/validity';
import type { Instant } from '@/utils/dates/date';

/** One that has not begun yet counts too: the trip may lie ahead as well. */
const isActivePass = (pass: Receivable, now: Instant) =>
  pass.type === 'PASS' && pass.status === 'READY' && hasRidesLeft(pass) && getToldEnd(pass) > now;

/** The passes that already cover a purchase. Without a list of what is sold for its route, all active ones do. */
export const filterActivePassesMatchingQuotes = (
  receivables: readonly Receivable[],
  quotes?: readonly { product: { id: string } }[] | null,
  now: Instant = Date.now(),
) =>
  receivables
    .filter((receivable) => isActivePass(receivable, now))
    .filter(({ productId }) => quotes?.some(({ product }) => product.id === productId) ?? true);

type Station = Pick<StationReference, 'id'>;

/** A pass for one route holds both ways. Where it names no stations, nobody can tell that it does not hold. */
export const holdsBetween = (departure: Station, destination: Station) => (pass: Receivable) => {
  const [from, to] = [pass.inputDeparture ?? pass.departure, pass.inputDestination ?? pass.destination];
  return (
    !pass.hasFixedJourney ||
    (isSameStation(from?.id, departure.id) && isSameStation(to?.id, destination.id)) ||
    (isSameStation(from?.id, destination.id) && isSameStation(to?.id, departure.id))
  );
};
