import { serviceError } from '../graphql';
import { situations } from '../situations';
import { late } from './changes';

type Written = { passTickets?: Written[] };

const fail = () => {
  throw serviceError('UNAVAILABLE', 'A part of the list could not be fetched.');
};

function withFirstDamaged<Entry extends Written>([first, ...others]: Entry[]): (Entry | null)[] {
  if (!first) return [];
  switch (situations.ticketList) {
    case 'nullEntry':
      return [null, ...others];
    case 'withoutProduct':
      return [{ ...first, product: null, trivoProduct: null }, ...others];
    default:
      return others.map((one) => ({ ...one, productType: fail }));
  }
}

/** The list of all tickets as the situation has it: its first entry suffers, and the first ticket on each pass. */
export function damaged(receivables: Written[]) {
  if (situations.ticketList === 'whole') return receivables;
  if (situations.ticketList === 'nullList') return null;
  const passes = receivables.map((one) => ({ ...one, passTickets: withFirstDamaged(one.passTickets ?? []) }));
  return withFirstDamaged(passes as Written[]);
}

/** What becomes of the list of all orders. */
export async function toldOrders<Told>(orders: Told[]) {
  if (situations.orderList === 'failing') return fail();
  if (situations.orderList === 'answeredLate') await late();
  return situations.orderList === 'nullList' ? null : orders;
}
