import { once } from '@/utils/once';
import {
  buildFavoriteTrips,
  isMyOrvelEnabled,
  isStationsEnabled,
  isTicketingEnabled,
  isTrivoIndustrializationEnabled,
} from './settings';

/**
 * The switches that decide which tabs and workers exist. They are read once, when the navigator is first drawn:
 * the remote values of the last run are loaded by then, and newer ones count from the next start.
 */
export const getFeaturesOfThisRun = once(() => ({
  account: isMyOrvelEnabled(),
  favourites: buildFavoriteTrips(),
  stations: isStationsEnabled(),
  ticketing: isTicketingEnabled(),
  vouchers: isTrivoIndustrializationEnabled(),
}));
