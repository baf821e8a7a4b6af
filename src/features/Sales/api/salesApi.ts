import { activationApi } from './activationApi';
import { salesCustomerApi } from './salesCustomerApi';
import { ticketingApi } from './ticketingApi';
import { usageApi } from './usageApi';
import { voucherApi } from './voucherApi';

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
    createTrivo: usageApi.createTrivoOrder,
    getByTrivoId: usageApi.getTrivoOrderById,
    getUsage: usageApi.getUsageAgreement,
    cancelDayTrip: usageApi.cancelDayTrip,
  },
  receivables: {
    getByCustomer: salesCustomerApi.getReceivablesByCustomer,
    getWithCodes: salesCustomerApi.getReceivablesWithCodes,
    getByOrder: salesCustomerApi.getReceivablesByOrder,
    activateUsage: usageApi.activateUsageAgreement,
    activateTrip: activationApi.activateTrip,
  },
  voucher: voucherApi,
};
