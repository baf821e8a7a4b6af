import { buildTrivoIndustrialization, isTrivoIndustrializationEnabled } from '@/config/settings';
import type { LanguageCode } from '@/i18n/languages';
import { graphqlDocument } from '@/services/graphql';
import { once } from '@/utils/once';
import type { CreateOrderInput } from '../records/orders';
import {
  orderWithItems,
  productType,
  receivable,
  receivableWithoutCode,
  travelerCard,
  validityDays,
  zoneSubscription,
} from './orderSelections';

/** All of it is the stored order's: its id, payment reference, total in cents and customer. */
export type CancelOrderInput = {
  orderId: string;
  orderIdForPaymentProvider?: string;
  salesAmount?: number;
  customerId?: string;
};

type OfCustomer = { language: LanguageCode; customerId: string };
type OfOrder = OfCustomer & { orderId: string };
type WithInput<Input> = { language: LanguageCode; input: Input };

export const createOrderMutation = graphqlDocument<{ result?: unknown }, WithInput<CreateOrderInput>>(`
  mutation createOrder($language: Language!, $input: CreateOrderInput!) {
    result: createOrder(input: $input) {
      ${orderWithItems(travelerCard)}
      receivables {
        ${receivable({ both: `${productType} ${validityDays}`, passTickets: travelerCard, products: 'trajectType' })}
      }
    }
  }
`);

export const cancelOrderMutation = graphqlDocument<{ result?: unknown }, WithInput<CancelOrderInput>>(`
  mutation cancelOrder($language: Language!, $input: CancelOrderInput!) {
    result: cancelOrder(input: $input) {
      ${orderWithItems()}
      receivables {
        ${receivable({ both: validityDays, products: 'trajectType' })}
      }
    }
  }
`);

export const getOrdersByCustomerQuery = graphqlDocument<{ orders?: unknown }, OfCustomer>(`
  query getOrdersByCustomer($language: Language!, $customerId: String!) {
    orders: ordersByCustomer(customerId: $customerId) {
      ${orderWithItems()}
    }
  }
`);

export const getOrderQuery = graphqlDocument<{ orders?: unknown }, OfOrder>(`
  query getOrder($language: Language!, $customerId: String!, $orderId: String!) {
    orders: orderById(customerId: $customerId, orderId: $orderId) {
      ${orderWithItems()}
      receivables {
        ${receivable({ own: `${productType} ${travelerCard} hasFixedJourney`, both: validityDays })}
      }
    }
  }
`);

type MoreOfReceivables = { own: string; both: string };

const receivablesByOrder = (more: MoreOfReceivables) =>
  graphqlDocument<{ receivables?: unknown }, OfOrder>(`
    query getReceivablesByOrder($language: Language!, $customerId: String!, $orderId: String!) {
      receivables: receivablesByOrder(orderId: $orderId, customerId: $customerId) {
        ${receivable({
          own: `hasFixedJourney ${more.own}`,
          both: `${validityDays} ${more.both}`,
          products: 'trajectType',
        })}
      }
    }
  `);

/** All there ever were. Their codes are most of such an answer: they are left out of it, and come with their orders. */
const receivablesByCustomer = (select: typeof receivable) => (more: MoreOfReceivables) =>
  graphqlDocument<{ receivables?: unknown }, OfCustomer>(`
    query getReceivablesByCustomer($language: Language!, $customerId: String!) {
      receivables: receivablesByCustomer(customerId: $customerId) {
        ${select({
          own: `${travelerCard} hasFixedJourney order { id } ${more.own}`,
          passTickets: 'orderId',
          both: `${productType} ${validityDays} ${more.both}`,
          products: 'trajectType',
        })}
      }
    }
  `);

/** Whoever takes the vouchers' tab away from afar takes away no subscription: the service still knows its fields. */
const hasZones = () => buildTrivoIndustrialization() || isTrivoIndustrializationEnabled();

/**
 * With the fields of the zone subscription, whose receivables would name no product without them. The setting is
 * that of the first use; switched on later, it counts from the next start.
 */
function withZones<Document>(documentWith: (more: MoreOfReceivables) => Document) {
  const documents = {
    plain: documentWith({ own: '', both: '' }),
    zones: documentWith({ own: 'label(language: $language)', both: zoneSubscription }),
  };
  return once(() => documents[hasZones() ? 'zones' : 'plain']);
}

export const getReceivablesByOrderQuery = withZones(receivablesByOrder);
export const getReceivablesByCustomerQuery = withZones(receivablesByCustomer(receivableWithoutCode));
/** For the codes that their orders don't tell. */
export const getReceivablesWithCodesQuery = withZones(receivablesByCustomer(receivable));
