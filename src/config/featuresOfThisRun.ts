import { once } from '@/utils/once';
import {
  buildFavoriteTrips,
  buildTicketing,
  isFavoriteTripsEnabled,
  isMyOrvelEnabled,
  isStationsEnabled,
  isTicketingEnabled,
  isTrivoIndustrializationEnabled,
} from './settings';

let mayHoldTickets = false;

/** Who stops the sales takes no ticket away: its holder keeps the tab and the workers. Told before the first screen. */
export const keepTicketing = (): void => {
  mayHoldTickets = true;
};

/**
 * The switches that decide which tabs and workers exist. They are read once, when the navigator is first drawn:
 * the remote values of the last run are loaded by then, and newer ones count from the next start.
 */
export const getFeaturesOfThisRun = once(() => ({
  account: isMyOrvelEnabled(),
  favourites: buildFavoriteTrips(),
  stations: isStationsEnabled(),
  // Whoever logs in during this run may hold tickets, too.
  ticketing: isTicketingEnabled() || mayHoldTickets || (buildTicketing() && isMyOrvelEnabled()),
  vouchers: isTrivoIndustrializationEnabled(),
}));

/*
 * Whether a feature can be used now. One that was switched off from afar goes at once; one that was switched on has
 * no workers before the next start, and its buttons would do nothing.
 */
export const hasAccount = () => getFeaturesOfThisRun().account && isMyOrvelEnabled();
export const hasFavourites = () => getFeaturesOfThisRun().favourites && isFavoriteTripsEnabled();
export const hasTicketing = () => getFeaturesOfThisRun().ticketing && isTicketingEnabled();
