import { ticketingApi } from './ticketingApi';

/** The one road to the sales service, for the workers of every feature. */
export const salesApi = {
  quotes: ticketingApi.getQuotes,
  quotesForOtherProducts: ticketingApi.getQuotesForOtherProducts,
  getStalloLocations: ticketingApi.getStalloLocations,
  getStalloQuotes: ticketingApi.getStalloQuotes,
  getStations: ticketingApi.getStations,
  getTECStops: ticketingApi.getTECStops,
};
