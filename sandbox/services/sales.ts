import { join } from 'node:path';
import { appOf } from '../browsers';
import { minute } from '../clock';
import { graphqlOn, schemaIn } from '../graphql';
import { accountWithId } from '../profile/accounts';
import { activations } from '../sales/activations';
import { carParks } from '../sales/carParks';
import { onChanges } from '../sales/changes';
import { giveTickets } from '../sales/examples';
import { locations } from '../sales/locations';
import { allOrders, orderClock, resetOrders, setOrderClock } from '../sales/orderBook';
import { orders } from '../sales/orders';
import { quotes } from '../sales/quotes';
import { travelerCards } from '../sales/travelerCards';
import { summaryOf } from '../sales/writeOrder';
import { done, isRecord, readJson, refusal, type Service } from '../service';
import { claim, resetClaims, voucherWithCode } from '../vouchers/book';
import { exchangeCodes, zoneCodes } from '../vouchers/codes';
import { days } from '../vouchers/days';
import { exchange, resetExchanges } from '../vouchers/exchange';
import { prices } from '../vouchers/prices';
import { tecStops } from '../vouchers/tecStops';
import { zoneOrders } from '../vouchers/zoneOrders';
import { zoneVouchers } from '../vouchers/zoneVouchers';

export const schema = schemaIn(
  join(__dirname, '../sales/schema.graphql'),
  join(__dirname, '../vouchers/schema.graphql'),
);

async function bodyOf(request: Request) {
  const body = await readJson(request);
  return isRecord(body) ? body : {};
}

async function numberIn(request: Request, name: string) {
  const number = (await bodyOf(request))[name];
  if (typeof number !== 'number') throw refusal(`${name} is no number.`);
  return number;
}

const answerGraphql = onChanges(
  graphqlOn(schema, {
    ...locations,
    ...quotes,
    ...carParks,
    ...tecStops,
    ...travelerCards,
    ...orders,
    ...activations,
    ...exchange,
    ...zoneVouchers,
    ...prices,
    ...zoneOrders,
    ...days,
  }),
);

// The control page shows the last one first.
const codes = Object.entries({ zoneSubscription: zoneCodes, exchange: exchangeCodes })
  .flatMap(([kind, named]) => Object.entries(named).map(([name, code]) => ({ kind, name, code })))
  .reverse();

let app = 'velmora://';

export const service: Service = {
  name: 'sales',
  requests: {
    'POST /graphql': (request) => {
      app = appOf(request);
      return answerGraphql(request);
    },
    // For the control page and the journeys: all orders, the oldest first, and the clock by which they go.
    'GET /orders': () => Response.json(allOrders().map(summaryOf)),
    // For the control page, with links into the app that asked last.
    'GET /vouchers': () =>
      Response.json(codes.map((code) => ({ ...code, link: `${app}voucher?voucherId=${code.code}` }))),
    // One is claimed by that customer.
    'POST /vouchers': async (request) => {
      const { customerId, code } = await bodyOf(request);
      const voucher = voucherWithCode(String(code));
      if (!voucher || !accountWithId(customerId)) return refusal('The customer or the voucher is not known.');
      claim(voucher, String(customerId));
      return done();
    },
    'PUT /clock': async (request) => {
      setOrderClock(await numberIn(request, 'now'));
      return done();
    },
    'POST /clock/forward': async (request) => {
      const minutes = await numberIn(request, 'minutes');
      setOrderClock(orderClock() + minutes * minute);
      return done();
    },
    // Tickets that are bought and ready, one for each of the days.
    'POST /tickets': async (request) => {
      const { customerId, travelDates } = await bodyOf(request);
      const account = accountWithId(customerId);
      if (!account || !Array.isArray(travelDates)) return refusal('The customer or the days are missing.');
      giveTickets(account.user, travelDates.map(String));
      return done();
    },
  },
  reset: () => {
    resetOrders();
    resetClaims();
    resetExchanges();
  },
};
