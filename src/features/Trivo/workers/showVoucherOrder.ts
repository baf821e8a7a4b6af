import { put, select } from 'typed-redux-saga';
import { getFilteredTrivoVoucherBasket } from '@/features/BuyTicket/state/basketSelectors';
import { isKeptWaiting } from '@/features/Payments/workers/paymentScreens';
import type { UsageAgreements } from '@/features/Purchases/rules/usageAgreements';
import { settleUses } from '@/features/Purchases/state/purchases/actions';
import { resetTecStations } from '@/features/Purchases/state/purchases/voucherActions';
import { reset } from '@/navigation/actions';
import { TicketingRoutes } from '@/navigation/routeNames';
import { toVoucherUse } from '../rules/lostUses';
import { resetTrivoVoucherBasket } from '../state/actions';
import { areCarriedOut } from './usageAgreements';

type Outcome = {
  /** None as long as the order is not carried out. */
  purchaseOrder?: UsageAgreements;
  /** Nothing is left to pay: not at all, or not any more. */
  freeTicket: boolean;
};

/** What was ordered is never offered again. Its status keeps what it shows of the basket. */
export function* showVoucherOrderSaga(outcome: Outcome) {
  const params = { ...outcome, basket: yield* select(getFilteredTrivoVoucherBasket) };
  yield* put(resetTrivoVoucherBasket());
  yield* put(resetTecStations());
  // Whoever has left by a link is not fetched back.
  if (!(yield* select(isKeptWaiting))) return;
  yield* put(reset([{ routeName: 'App' }, { routeName: TicketingRoutes.TrivoVPurchaseStatus, params }]));
  const { basket, purchaseOrder: orders } = params;
  if (orders && areCarriedOut(orders)) yield* put(settleUses({ uses: basket.map(toVoucherUse), orders }));
}
