import { ticketingApi } from './ticketingApi';

/** The one road to the sales service, for the workers of every feature. */
export const salesApi = {
  getStations: ticketingApi.getStations,
};
