import type { User } from '@/features/MyOrvel/records';
import type { Receivable, StationReference, Traveler } from '@/features/Sales/records/orders';
import type { ProductTab, ProductType, TicketingLocation } from '@/features/Sales/records/products';
import { agree } from '@/utils/text';

const tabByType: Partial<Record<ProductType, ProductTab>> = {
  STANDARD_TICKET: 'TICKETS',
  PASS: 'PASSES',
  STALLO_TICKET: 'OTHERS',
};

/** Where a product is found when it is bought again. */
export const getProductSelectionTabForType = (type?: ProductType) => type && tabByType[type];

/** A bought product names its stations more briefly than a search does. */
const asLocation = (station?: StationReference): TicketingLocation | null =>
  station?.id
    ? { extId: null, ...station, id: station.id, zoneId: null, type: 'STATION', isChoosable: true }
    : null;

/** A new purchase of the same journey, for today. What names a car park as its departure goes nowhere. */
export const purchaseLike = (receivable: Receivable) => {
  const { type, travelClass, itineraryType, inputDeparture, inputDestination } = receivable;
  const isJourney = type !== 'STALLO_TICKET';
  return {
    travelClass: travelClass === 'FIRST' || travelClass === 'CLASS_UPGRADE' ? 'FIRST' : 'SECOND',
    itinerary: itineraryType,
    departure: isJourney ? asLocation(inputDeparture) : null,
    destination: isJourney ? asLocation(inputDestination) : null,
  } as const;
};

type Names = Pick<User, 'firstname' | 'lastname'>;

/** Who travels, if the ticket tells both names and they aren't the buyer's. */
export function getCompanion(
  { traveler }: Pick<Receivable, 'traveler'>,
  buyer: Names | null,
): Traveler | undefined {
  const { firstname, lastname } = traveler ?? {};
  if (!firstname || !lastname) return undefined;
  const isBuyer = buyer && agree(firstname, buyer.firstname) && agree(lastname, buyer.lastname);
  return isBuyer ? undefined : { firstname, lastname };
}
