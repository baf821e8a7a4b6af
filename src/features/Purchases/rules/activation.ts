import type { User } from '@/features/MyOrvel/records';
import type { LanguageCode } from '@/i18n/languages';
import type { Instant } from '@/utils/dates/date';
import { toDateString } from '@/utils/dates/format';
import type { Activation, Receivable } from '../records';
import { getFirstDay } from './cell/days';

/** What the service takes: a request for each traveller, all in the customer's own name but for the names. */
export const activateTripReducer = (
  user: User,
  travellers: Activation['tripsOnPass'],
  pass: Receivable,
  departureId: string | undefined,
  destinationId: string | undefined,
  travelDate: Instant,
  language: LanguageCode,
) => ({
  customerId: user.id,
  requests: travellers.map(({ firstname, lastname }) => ({
    passId: pass.id,
    traveler: { id: user.id, firstname, lastname, birthdate: user.birthdate },
    travelDate: toDateString(travelDate),
    departureId,
    destinationId,
  })),
  language,
});

export type PassTicketsInput = ReturnType<typeof activateTripReducer>;

/** The tickets on a pass for that day, "YYYY-MM-DD", but for those that were cancelled. */
export const getTicketsOfDay = (pass: Receivable | undefined, day: string): Receivable[] =>
  (pass?.passTickets ?? []).filter((ticket) => ticket.status !== 'CANCELED' && getFirstDay(ticket) === day);
