import { BusType, type Trip } from '@/features/RoutePlanner/records';
import { isAbroad, isInternationalTrip } from '@/features/RoutePlanner/rules/international';
import { firstLeg, lastLeg, tripHasTrain } from '@/features/RoutePlanner/rules/legs';

/** Train tickets also hold on the bus that replaces a train. */
export function showBuyButtonOnTripScreen(trip: Trip) {
  const hasEndAbroad = isAbroad(firstLeg(trip).departure) || isAbroad(lastLeg(trip).destination);
  return {
    showButton:
      tripHasTrain(trip) || trip.journeys.some(({ subType }) => subType === BusType.REPLACEMENT_BUS),
    buttonType: hasEndAbroad && isInternationalTrip(trip) ? 'international' : 'national',
  } as const;
}
