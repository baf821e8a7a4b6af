import { serviceError } from '../graphql';
import { situations } from '../situations';
import { late } from './changes';

const gapsInDates: Record<(typeof situations)['ticketDates'], object> = {
  asTimes: {},
  asDays: { beginValidityDateTime: null, endValidityDateTime: null },
  withoutEnd: { endValidityDateTime: null, endValidityDate: null },
};

/** What the situation leaves out of a ticket or pass, or tells otherwise. */
export function oddities(type: string, traveler: object): object {
  const dates = gapsInDates[situations.ticketDates];
  switch (situations.ticketDetails) {
    case 'withoutTravellerId':
      return { ...dates, traveler: { ...traveler, id: null } };
    case 'ofNewKind':
      return type === 'STANDARD_TICKET' ? { ...dates, type: 'GROUP_TICKET' } : dates;
    case 'withoutRidesLeft':
      return { ...dates, amountOfActivationsLeft: null };
    default:
      return dates;
  }
}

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
