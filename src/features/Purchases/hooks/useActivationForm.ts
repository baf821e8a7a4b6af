import { useState } from 'react';
import { getUser } from '@/features/MyOrvel/state/profile/selectors';
import type { Receivable } from '@/features/Sales/records/orders';
import type { LocationType, TicketingLocation } from '@/features/Sales/records/products';
import { HapticEvents, triggerHaptic } from '@/services/haptics';
import { useAppSelector } from '@/store/hooks';
import type { Instant } from '@/utils/dates/date';
import { type Ends, getEndsProblem, hasFixedTraveler, hasName } from '../rules/activation';
import { getActivationDateRange } from '../rules/cell/activationDates';
import { useTravelDate } from './useTravelDate';

type Name = { firstname: string; lastname: string };

/** What is entered to activate rides on a pass, and whether it will do. */
export function useActivationForm(pass: Receivable, opened: Ends & { travelDate?: Instant }) {
  const { firstname = '', lastname = '' } = useAppSelector(getUser) ?? {};
  const buyer: Name = { firstname, lastname };

  const [ends, setEnds] = useState<Ends>({
    departure: opened.departure,
    destination: opened.destination,
  });
  const { departure, destination } = ends;
  const setLocation = (location: TicketingLocation, end: LocationType) =>
    setEnds((before) => ({ ...before, [end === 'DEPARTURE' ? 'departure' : 'destination']: location }));
  const swapEnds = () => {
    if (departure && destination)
      triggerHaptic(HapticEvents.SALES_SWITCH_LOCATION_ON_ACTIVATING_TICKET_ON_PASS);
    setEnds({ departure: destination, destination: departure });
  };

  const [date, setDate] = useTravelDate(opened.travelDate ?? getActivationDateRange(pass).min);

  const isFixed = hasFixedTraveler(pass);
  const [travellers, setTravellers] = useState([
    {
      firstname: (isFixed && pass.traveler?.firstname) || firstname,
      lastname: (isFixed && pass.traveler?.lastname) || lastname,
    },
  ]);

  const endsProblem = getEndsProblem(ends);
  return {
    departure,
    destination,
    setLocation,
    swapEnds,
    date,
    setDate,
    travellers,
    addTraveller: () => setTravellers([...travellers, buyer]),
    removeTraveller: () => setTravellers(travellers.slice(0, -1)),
    rename: (place: number, change: Partial<Name>) =>
      setTravellers(travellers.map((name, index) => (index === place ? { ...name, ...change } : name))),
    endsProblem,
    isComplete: !endsProblem && (isFixed || travellers.every(hasName)),
    /** As it is asked for. */
    activation: {
      pass,
      tripsOnPass: travellers.map((name) => ({
        firstname: name.firstname.trim(),
        lastname: name.lastname.trim(),
      })),
      departureLocation: departure,
      destinationLocation: destination,
      departureDate: date,
    },
  };
}
