import type { Quote, TicketingLocation } from '@/features/Sales/records/products';
import { translate } from '@/i18n/translate';
import type { DateInput } from '@/utils/dates/date';
import { toUIDate } from '@/utils/dates/format';
import { byText } from '@/utils/text';

const isNamed = (name: string) => (carPark: TicketingLocation) =>
  carPark.name.toLocaleLowerCase() === name.toLocaleLowerCase();

/**
 * The car park at the departure, then those chosen before; each name once. The spots that were stored with one
 * are those of another day: only the fresh list knows today's.
 */
export function suggestCarParks(
  carParks: readonly TicketingLocation[],
  stored: readonly TicketingLocation[],
  departure: TicketingLocation | null,
): TicketingLocation[] {
  const atDeparture = departure && carParks.find(isNamed(departure.name));
  const chosenBefore = stored.map((carPark) => ({
    ...carPark,
    availableParkingSpots: carParks.find(({ id }) => id === carPark.id)?.availableParkingSpots,
  }));
  return [...(atDeparture ? [atDeparture] : []), ...chosenBefore].filter(
    ({ name }, position, all) => all.findIndex(isNamed(name)) === position,
  );
}

export const getStalloAvailabilityText = ({ availableParkingSpots }: TicketingLocation, date: DateInput) =>
  availableParkingSpots === 0
    ? translate('purchases.search.noAvailableParkingSpots', { startDate: toUIDate(date, '/') })
    : undefined;

export const sortStalloQuotesByName = (quotes: readonly Quote[]): Quote[] =>
  [...quotes].sort(byText(({ product }) => product.name));
