import type { ProductTab, ProductType, TicketingLocation } from '@/features/BuyTicket/records';
import type { Receivable, StationReference } from '../records';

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

/** The same journey, for today. */
export const purchaseLike = ({ travelClass, itineraryType, inputDeparture, inputDestination }: Receivable) =>
  ({
    travelClass: travelClass === 'FIRST' || travelClass === 'CLASS_UPGRADE' ? 'FIRST' : 'SECOND',
    itinerary: itineraryType,
    departure: asLocation(inputDeparture),
    destination: asLocation(inputDestination),
  }) as const;
