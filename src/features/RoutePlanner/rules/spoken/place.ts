import type { TicketingLocation } from '@/features/Sales/records/products';
import { type Location, LocationType } from '../../records';
import { isCurrentLocation } from '../places';
import { say } from './words';

const words: Partial<Record<LocationType, 'address' | 'poi' | 'busStop' | 'trainStop'>> = {
  [LocationType.ADR]: 'address',
  [LocationType.POI]: 'poi',
  [LocationType.BUS_STOP]: 'busStop',
  [LocationType.TRAIN_STOP]: 'trainStop',
};

export function getLocationType(type: LocationType): string {
  const word = words[type];
  return word ? say(`locationType.${word}`) : '';
}

function sayPlace(place: Location | TicketingLocation): string {
  const { name } = place;
  if (!('class' in place))
    return say('locationItem.ticketLocation', { name, type: place.type.toLowerCase() });
  if (isCurrentLocation(place)) return say('locationItem.currentLocation');
  return say('locationItem.location', { name, type: getLocationType(place.type) });
}

export const generateLocationItemAccessibilityValues = (place: Location | TicketingLocation) => ({
  accessibilityLabel: sayPlace(place),
});
