import type { User } from '@/features/MyOrvel/records';
import { birthdateOf } from '@/features/MyOrvel/rules/user';
import type { Activation, PassTicketsInput, Receivable } from '@/features/Sales/records/orders';
import type { TicketingLocation } from '@/features/Sales/records/products';
import { getFirstDay } from '@/features/Sales/rules/validity';
import type { LanguageCode } from '@/i18n/languages';
import type { TextKey } from '@/i18n/translate';
import type { Instant } from '@/utils/dates/date';
import { toDateString } from '@/utils/dates/format';
import { showDay } from './cell/days';
import { hasUnlimitedRides, isUsed } from './filters';
import { orderOf } from './orderStatus';
import type { NewPassChange } from './passChanges';
import { getBoughtProduct } from './product';

/** What the service takes: a request for each traveller, all in the customer's own name but for the names. */
export const activateTripReducer = (
  user: User,
  travellers: Activation['tripsOnPass'],
  pass: Receivable,
  departureId: string | undefined,
  destinationId: string | undefined,
  travelDate: Instant,
  language: LanguageCode,
): PassTicketsInput => ({
  customerId: user.id,
  requests: travellers.map(({ firstname, lastname }) => ({
    passId: pass.id,
    traveler: { id: user.id, firstname, lastname, birthdate: birthdateOf(user) },
    travelDate: toDateString(travelDate),
    departureId,
    destinationId,
  })),
  language,
});

/** What the app notes of an activation. A pass for one route names it on every ride, in either direction. */
export function passChangeFor({ pass, tripsOnPass, departureDate, ...ends }: Activation): NewPassChange {
  const day = toDateString(departureDate);
  const [from, to] = pass.hasFixedJourney ? [] : [ends.departureLocation?.id, ends.destinationLocation?.id];
  const rides = tripsOnPass.map(({ firstname, lastname }) => ({ day, firstname, lastname, from, to }));
  return { receivableId: pass.id, orderId: orderOf(pass), rides };
}

/** "Quelmar – Zevrany, 09/04/2031", as far as the traveller chose it. */
export const nameJourney = ({
  departureLocation,
  destinationLocation,
  departureDate,
}: Activation): string => {
  const ends = [departureLocation?.name, destinationLocation?.name].filter(Boolean).join(' – ');
  return [ends, showDay(toDateString(departureDate))].filter(Boolean).join(', ');
};

/** The tickets on a pass for that day, "YYYY-MM-DD", but for those that leave it free. */
export const getTicketsOfDay = (pass: Receivable | undefined, day: string): Receivable[] =>
  (pass?.passTickets ?? []).filter((ticket) => isUsed(ticket) && getFirstDay(ticket) === day);

const MOST_TRAVELLERS = 10;

/** How many can travel at once. */
export const getMostTravellers = (pass: Receivable): number =>
  hasUnlimitedRides(pass) ? MOST_TRAVELLERS : (pass.amountOfActivationsLeft ?? MOST_TRAVELLERS);

export const hasFixedTraveler = (pass: Receivable): boolean =>
  getBoughtProduct(pass)?.hasFixedTraveler === true;

/** The ends of a ride, as far as they are chosen. */
export type Ends = { departure?: TicketingLocation | null; destination?: TicketingLocation | null };

/** What keeps the ends from making a ride. */
export function getEndsProblem({ departure, destination }: Ends): TextKey | undefined {
  if (!departure || !destination) return 'tickets.fromAndToMissingTripOnPass';
  const isSame = (departure.extId ?? departure.id) === (destination.extId ?? destination.id);
  return isSame ? 'tickets.errors.locationsCannotBeEqual' : undefined;
}

const LEAST_LETTERS = 2;

export const hasName = ({ firstname = '', lastname = '' }: Activation['tripsOnPass'][number]): boolean =>
  [firstname, lastname].every((name) => name.trim().length >= LEAST_LETTERS);
