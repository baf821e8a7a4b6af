import type { Order } from '@/features/Sales/records/orders';

/** What the service makes of a voucher basket's order: there is one at least. */
export type UsageAgreements = readonly [Order, ...Order[]];

/** The one order that stands for all of them. */
export const firstOf = (order: Order | UsageAgreements): Order => ('id' in order ? order : order[0]);
