import { createReducer, isAnyOf } from '@reduxjs/toolkit';
import { checkoutSuccess } from '@/features/BuyTicket/state/actions';
import { hasLoggedOut, loginSuccess, logoutPending } from '@/features/MyOrvel/state/profile/actions';
import type {
  Order,
  OrderItem,
  PassChange,
  PurchaseLink,
  Receivable,
  Ride,
  UnansweredOrder,
  UnansweredUses,
  VoucherUse,
} from '@/features/Sales/records/orders';
import { storage } from '@/platform/storage';
import { setCurrentLanguage } from '@/store/app/actions';
import { apartIn, type Kept, listOf, personal, recordOf, whole } from '@/store/kept';
import { catchUp, restore } from '@/store/restore';
import { hasMembers, isFlag, isListOf, isNumber, isText, optional, orNull } from '@/utils/checks';
import type { Instant } from '@/utils/dates/date';
import { unique, without } from '@/utils/list';
import { readFields, readText } from '@/utils/read';
import { isSame } from '@/utils/value';
import { isOrderPending } from '../../rules/orderStatus';
import { settled, withoutLost } from '../../rules/passChanges';
import * as actions from './actions';
import { type ById, before, laterOrder, replaced } from './entries';
import { DAY, noTrivo, type TrivoState, withVoucherCases } from './voucherCases';

export type PurchasesState = TrivoState & {
  /** By order. They outlast a logout, so that a payment can be continued after the next login. */
  purchases: ById<PurchaseLink>;
  orders: ById<Order>;
  receivables: ById<Receivable>;
  /** Whether the last logout took tickets away. */
  hadReceivablesBefore: boolean;
  /** Ids of orders. */
  showBannerForPurchases: string[];
  isLoadingReceivables: boolean;
  /** Whether the last fetch of all receivables got no answer. */
  isReceivablesAnswerMissing: boolean;
  /** When that fetch failed, with an answer or without. */
  receivablesFailedAt: Instant | null;
  /** Orders are only fetched unseen: nothing sets it. */
  isLoadingOrders: boolean;
  /** A ride or day on a pass. */
  isActivating: boolean;
  /** The oldest first. */
  passChanges: PassChange[];
  /** The order for tickets that was sent last, as long as nobody knows what became of it. */
  unansweredOrder: UnansweredOrder | null;
  /** The orders for uses of vouchers of which the same is true. */
  unansweredUses: UnansweredUses[];
  /** When all receivables were last asked for, and came. */
  timestampLastReceivableSync: Instant | null;
  /** When the codes of all receivables were last asked for, whether they came or not. */
  codesAskedAt: Instant | null;
  /** The orders that are settled, while their tickets may not be here yet. */
  orderIdsForReceivablesToSync: string[];
  orderIdBeingCancelled: string | null;
  /** When the days of a zone subscription were activated, by the id of their ticket. */
  lastActivationReceivable: Record<string, Instant>;
  /** Whose orders and receivables these are. */
  travellerId: string | null;
};

export const initialState: PurchasesState = {
  ...noTrivo,
  purchases: {},
  orders: {},
  receivables: {},
  hadReceivablesBefore: false,
  showBannerForPurchases: [],
  isLoadingReceivables: false,
  isReceivablesAnswerMissing: false,
  receivablesFailedAt: null,
  isLoadingOrders: false,
  isActivating: false,
  passChanges: [],
  unansweredOrder: null,
  unansweredUses: [],
  timestampLastReceivableSync: null,
  codesAskedAt: null,
  orderIdsForReceivablesToSync: [],
  orderIdBeingCancelled: null,
  lastActivationReceivable: {},
  travellerId: null,
};

const isOrder = hasMembers<Order>({
  id: isText,
  status: isText,
  items: isListOf(hasMembers<OrderItem>({ product: hasMembers({}) })),
});
/** Other signs come from a damaged storage: there would be a picture, and nobody could scan it. */
const isBase64 = (value: unknown): value is string => isText(value) && !/[^\s\w+/=]/.test(value);
const checksOfTicket = { id: isText, status: isText, base64: optional(isBase64) };
const isReceivable = hasMembers<Receivable>({
  ...checksOfTicket,
  passTickets: isListOf(hasMembers<Receivable>(checksOfTicket)),
});
const isPassChange = hasMembers<PassChange>({
  receivableId: isText,
  orderId: isText,
  sentAt: isNumber,
  rides: isListOf(hasMembers<Ride>({})),
  ticketsBefore: isListOf(isText),
});
const checksOfPress = { orderedAt: isNumber, knownIds: isListOf(isText) };
const isUnansweredOrder = hasMembers<UnansweredOrder>(checksOfPress);
const areUnansweredUses = hasMembers<UnansweredUses>({
  ...checksOfPress,
  isFree: isFlag,
  createdAt: optional(isNumber),
  confirmedAt: optional(isNumber),
  paymentId: optional(isText),
  tab: optional(isText),
  uses: isListOf(hasMembers<VoucherUse>({ productId: isText })),
});
const orderIds = listOf(isText, (id) => id);

export const keptOfPurchases: Kept<PurchasesState> = {
  purchases: personal(recordOf(hasMembers<PurchaseLink>({ orderId: isText, paymentId: isText }))),
  orders: personal(recordOf(isOrder)),
  receivables: personal(apartIn(storage, recordOf(isReceivable))),
  hadReceivablesBefore: whole(isFlag),
  showBannerForPurchases: personal(orderIds),
  passChanges: personal(listOf(isPassChange, ({ sentAt }) => String(sentAt))),
  unansweredOrder: personal(whole(orNull(isUnansweredOrder))),
  unansweredUses: personal(listOf(areUnansweredUses, ({ orderedAt }) => String(orderedAt))),
  timestampLastReceivableSync: personal(whole(orNull(isNumber))),
  codesAskedAt: personal(whole(orNull(isNumber))),
  orderIdsForReceivablesToSync: personal(orderIds),
  lastActivationReceivable: personal(recordOf(isNumber)),
};

const nothingPersonal = {
  ...noTrivo,
  orders: initialState.orders,
  receivables: initialState.receivables,
  isLoadingReceivables: false,
  isReceivablesAnswerMissing: false,
  passChanges: initialState.passChanges,
  unansweredOrder: null,
  unansweredUses: initialState.unansweredUses,
  timestampLastReceivableSync: null,
  codesAskedAt: null,
  orderIdsForReceivablesToSync: initialState.orderIdsForReceivablesToSync,
  lastActivationReceivable: initialState.lastActivationReceivable,
};

function setQueue(state: PurchasesState, ids: readonly string[]) {
  const queue = ids.filter(unique);
  if (!isSame(queue, state.orderIdsForReceivablesToSync)) state.orderIdsForReceivablesToSync = queue;
}

/** An order is queued in the very step that settles it: a kill between the two would leave nobody asking. */
function replaceOrders(state: PurchasesState, list: readonly Order[]) {
  const stored = before(state).orders;
  const orders = replaced(
    stored,
    list.map((told) => laterOrder(stored[told.id], told)),
  );
  const settled = Object.keys(stored).filter(
    (id) => isOrderPending(stored[id]) && !isOrderPending(orders[id]),
  );
  state.orders = orders;
  setQueue(state, [...settled, ...state.orderIdsForReceivablesToSync]);
}

const storeOrder = (state: PurchasesState, order: Order) =>
  replaceOrders(state, [...Object.values(before(state).orders), order]);

/** What the traveller has ordered and bought. */
export const purchasesReducer = createReducer(initialState, (builder) =>
  withVoucherCases(builder)
    .addCase(actions.createOrderSuccess, (state, { payload: { order, usageAgreements } }) => {
      storeOrder(state, order);
      if (!usageAgreements) state.unansweredOrder = null;
      // A free order can be settled from the start.
      if (!isOrderPending(order)) setQueue(state, [order.id, ...state.orderIdsForReceivablesToSync]);
    })
    .addCase(actions.setUnansweredOrder, (state, { payload }) => {
      state.unansweredOrder = payload;
    })
    .addCase(actions.sendUses, (state, { payload }) => {
      const isKept = ({ orderedAt }: UnansweredUses) =>
        orderedAt !== payload.orderedAt && payload.orderedAt - orderedAt < DAY;
      state.unansweredUses = [...state.unansweredUses.filter(isKept), payload];
    })
    .addCase(actions.updateUses, (state, { payload }) => {
      const press = state.unansweredUses.find(({ orderedAt }) => orderedAt === payload.orderedAt);
      if (press) Object.assign(press, payload);
    })
    .addCase(actions.forgetUses, (state, { payload }) => {
      state.unansweredUses = state.unansweredUses.filter(({ orderedAt }) => orderedAt !== payload.orderedAt);
    })
    .addCase(actions.settleUses, (state, { payload }) => {
      const isSeen = (use: VoucherUse) => payload.uses.some((one) => isSame(one, use));
      // Some may have brought uses of another press, too.
      const items = payload.orders.flatMap((order) => order.items);
      const seenIds = items.length > payload.uses.length ? [] : payload.orders.map(({ id }) => id);
      state.unansweredUses = state.unansweredUses.flatMap((press) => {
        const uses = press.uses.filter((use) => !isSeen(use));
        return uses.length > 0 ? { ...press, uses, knownIds: [...press.knownIds, ...seenIds] } : [];
      });
    })
    .addCase(checkoutSuccess, (state, { payload: { order, createdPayment } }) => {
      // The checkout has the order as it was made: a stored one is at least as new, and a logout took it for good.
      if (state.travellerId && !state.orders[order.id]) storeOrder(state, order);
      const paymentId = createdPayment?.payment.id;
      if (paymentId) state.purchases[order.id] = { orderId: order.id, paymentId };
      state.showBannerForPurchases.push(order.id);
    })
    .addCase(actions.togglePurchaseBanner, (state, { payload: { purchaseId } }) => {
      const shown = state.showBannerForPurchases;
      if (shown.includes(purchaseId)) state.showBannerForPurchases = without(shown, purchaseId);
      else shown.push(purchaseId);
    })
    .addCase(actions.syncOrderSuccess, (state, { payload }) => storeOrder(state, payload.order))
    .addCase(actions.setOrderIdsForReceivablesToSync, (state, { payload }) =>
      setQueue(state, payload.orderIds),
    )

    .addCase(actions.cancelOrderPending, (state, { payload }) => {
      state.orderIdBeingCancelled = payload.orderId;
    })
    .addCase(actions.syncReceivablesPending, (state) => {
      state.isLoadingReceivables = true;
    })
    .addCase(actions.syncReceivablesSuccess, (state, { payload }) => {
      state.isLoadingReceivables = false;
      const askedAt = payload.timestampLastReceivableSync;
      state.timestampLastReceivableSync = askedAt;
      // What it does not show may be in a gap: then the tickets of its order tell.
      if (!payload.hasGaps) state.passChanges = withoutLost(state.passChanges, { ...payload, askedAt });
    })
    .addCase(actions.syncCodesEnd, (state, { payload }) => {
      state.codesAskedAt = payload.askedAt;
    })
    .addCase(actions.fetchReceivablesForOrderSuccess, (state, { payload }) => {
      // By now they hold all that the answer tells, and what it is silent on.
      const receivables = Object.values(state.receivables);
      state.passChanges = withoutLost(state.passChanges, { ...payload, receivables });
    })
    .addCase(actions.syncReceivablesFailure, (state, { payload }) => {
      state.isLoadingReceivables = false;
      state.isReceivablesAnswerMissing = !payload.hasAnswered;
      state.receivablesFailedAt = payload.failedAt;
    })

    .addCase(actions.activateTripPending, (state) => {
      state.isActivating = true;
      // Until the next fetch, what is stored may lack a ticket: also after a kill, or without an answer.
      state.timestampLastReceivableSync = null;
    })
    .addCase(actions.setPassChange, (state, { payload }) => {
      const others = state.passChanges.filter(({ sentAt }) => sentAt !== payload.sentAt);
      state.passChanges = [...others.filter(({ sentAt }) => payload.sentAt - sentAt < DAY), payload];
    })
    .addCase(actions.settlePassChange, (state, { payload }) => {
      const receivables = Object.values(state.receivables);
      state.passChanges = state.passChanges.flatMap((change) =>
        change.sentAt === payload.sentAt ? settled(change, receivables) : change,
      );
    })

    // Tickets and vouchers name their products in the language in which they were asked for.
    .addCase(setCurrentLanguage, (state) => {
      state.timestampLastReceivableSync &&= 0;
      state.receivablesFailedAt = null;
      state.timestampLastTrivoIVouchersSync &&= 0;
    })
    .addCase(loginSuccess, (state, { payload: { user } }) => {
      // Somebody may sign in over another traveller, who never signed out.
      if (state.travellerId && state.travellerId !== user.id) Object.assign(state, nothingPersonal);
      state.travellerId = user.id;
    })
    .addCase(logoutPending, (state) => {
      state.hadReceivablesBefore = Object.keys(state.receivables).length > 0;
    })
    .addMatcher(isAnyOf(restore, catchUp), (state, { payload }) => {
      state.travellerId = readText(readFields(payload?.profile?.user).id) ?? state.travellerId;
      // Chosen in another tab. The time of the tickets comes with it.
      if (payload?.app?.language) state.timestampLastTrivoIVouchersSync &&= 0;
    })
    .addMatcher(hasLoggedOut, (state) => ({ ...state, ...nothingPersonal, travellerId: null }))

    .addMatcher(isAnyOf(actions.setOrders, actions.syncOrdersSuccess), (state, { payload }) =>
      replaceOrders(state, payload.orders),
    )
    .addMatcher(isAnyOf(actions.setReceivables, actions.syncReceivablesSuccess), (state, { payload }) => {
      const stored = before(state).receivables;
      Object.assign(state, { receivables: replaced(stored, payload.receivables) });
      // One that is ready now has used up a voucher that may still be on offer: as long as it was pending, it had not.
      const isNews = ({ id, status, trivoProduct }: Receivable) =>
        trivoProduct && status === 'READY' && stored[id]?.status !== 'READY';
      if (payload.receivables.some(isNews)) state.timestampLastTrivoIVouchersSync &&= 0;
    })
    .addMatcher(isAnyOf(actions.cancelOrderSuccess, actions.cancelOrderFailure), (state) => {
      state.orderIdBeingCancelled = null;
    })
    .addMatcher(isAnyOf(actions.activateTripSuccess, actions.activateTripFailure), (state) => {
      state.isActivating = false;
    }),
);
