import { salesCustomerApi } from './salesCustomerApi';
import { ticketingApi } from './ticketingApi';

/** The one road to the sales service, for the workers of every feature. */
export const salesApi = {
  quotes: ticketingApi.getQuotes,
  quotesForOtherProducts: ticketingApi.getQuotesForOtherProducts,
  getStalloLocations: ticketingApi.getStalloLocations,
  getStalloQuotes: ticketingApi.getStalloQuotes,
  getStations: ticketingApi.getStations,
  getTECStops: ticketingApi.getTECStops,
  orders: {
    create: salesCustomerApi.createOrder,
    cancel: salesCustomerApi.cancelOrder,
    getByCustomer: salesCustomerApi.getOrdersByCustomer,
    getById: salesCustomerApi.getOrderById,
  },
  receivables: {
    getByCustomer: salesCustomerApi.getReceivablesByCustomer,
    getByOrder: salesCustomerApi.getReceivablesByOrder,
  },
};
