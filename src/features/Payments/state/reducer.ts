import { createReducer, isAnyOf } from '@reduxjs/toolkit';
import { initTicketPurchase } from '@/features/BuyTicket/state/actions';
import { hasLoggedOut, loginSuccess } from '@/features/MyOrvel/state/profile/actions';
import { catchUp, restore } from '@/store/restore';
import { setterOf } from '@/store/setter';
import type { Instant } from '@/utils/dates/date';
import { byId } from '@/utils/list';
import { readFields, readText } from '@/utils/read';
import type { MerchantAction, Payment, PaymentProduct, PaymentSession, SavedPaymentMethod } from '../records';
import * as actions from './actions';

type StoredPayment = Payment & { /** It is being fetched again. */ isLoading?: boolean };

export type PaymentsState = {
  /** The latest payments, oldest first, without their tokens and cards. */
  data: Record<string, StoredPayment>;
  merchantActions: Record<string, MerchantAction>;
  currentPaymentId: string | null;
  /** Those of every customer of this phone. Their tokens are in `tokens`, under the same ids. */
  savedPaymentMethods: Record<string, SavedPaymentMethod>;
  tokens: Record<string, string>;
  paymentProducts: Record<number, PaymentProduct>;
  allowedPaymentProducts: number[];
  paymentSession: PaymentSession | null;
  sessionExpirationTimestamp: Instant | null;
  /** Whose session and selection these are. */
  travellerId: string | null;
  selectedPaymentMethod: { paymentProductId: number | null; savedPaymentMethodId: string | null };
  /** An initialisation, a creation or a cancellation is under way. */
  isLoading: boolean;
  error: actions.PaymentsError | null;
  syncingPaymentId: string | null;
  /** The panel that leads to the bank app again. */
  redirection: { isVisible: boolean; redirectionURL: string | null };
  /** A bank app is awaited: the payment is fetched when the traveller comes back. */
  shouldSyncPendingPaymentOnAppState: boolean;
  /** The line of the processing screen. */
  message: string | null;
  accountsOnFile?: unknown[];
};

export const initialState: PaymentsState = {
  data: {},
  merchantActions: {},
  currentPaymentId: null,
  savedPaymentMethods: {},
  tokens: {},
  paymentProducts: {},
  allowedPaymentProducts: [],
  paymentSession: null,
  sessionExpirationTimestamp: null,
  travellerId: null,
  selectedPaymentMethod: { paymentProductId: null, savedPaymentMethodId: null },
  isLoading: false,
  error: null,
  syncingPaymentId: null,
  redirection: { isVisible: false, redirectionURL: null },
  shouldSyncPendingPaymentOnAppState: false,
  message: null,
};

/** A payment matters until its order is settled. From then on the order tells all. */
export const MAX_PAYMENTS = 50;

const noBankApp = { redirection: initialState.redirection, shouldSyncPendingPaymentOnAppState: false };
const noCurrentPayment = { ...noBankApp, currentPaymentId: null };
const noChoice = { selectedPaymentMethod: initialState.selectedPaymentMethod };
const nothingPersonal = {
  ...noCurrentPayment,
  ...noChoice,
  paymentSession: null,
  sessionExpirationTimestamp: null,
};

const secrets = ['token', 'card'];

const withoutSecrets = (payment: StoredPayment): StoredPayment =>
  JSON.parse(JSON.stringify(payment, (name, value) => (secrets.includes(name) ? undefined : value)));

function storePayment({ data, merchantActions }: PaymentsState, payment: StoredPayment): void {
  data[payment.id] = withoutSecrets(payment);
  const others = Object.keys(data).filter((id) => id !== payment.id);
  for (const id of others.slice(0, 1 - MAX_PAYMENTS)) {
    delete data[id];
    delete merchantActions[id];
  }
}

function markLoading(state: PaymentsState, id: string, isLoading: boolean): void {
  state.syncingPaymentId = isLoading ? id : null;
  const payment = state.data[id];
  if (payment) payment.isLoading = isLoading;
}

const set = setterOf<PaymentsState>();

const bringsProducts = isAnyOf(actions.initPaymentSuccess, actions.fetchPaymentProductSuccess);
const beginsRequest = isAnyOf(actions.createPaymentPending, actions.fetchPaymentStatusPending);
const succeeds = isAnyOf(
  actions.initPaymentSuccess,
  actions.createPaymentSuccess,
  actions.cancelPaymentSuccess,
  actions.fetchPaymentStatusSuccess,
);
const fails = isAnyOf(
  actions.initPaymentFailure,
  actions.cancelPaymentFailure,
  actions.fetchPaymentStatusFailure,
);
const createsNoPayment = isAnyOf(actions.createPaymentFailure, actions.createPaymentUnanswered);

export const paymentsReducer = createReducer(initialState, (builder) =>
  builder
    .addCase(initTicketPurchase, set({ ...noCurrentPayment, ...noChoice }))
    // It gives up the initialisation before it, and may itself have nothing to load.
    .addCase(actions.initPayment, set({ ...noCurrentPayment, isLoading: false, error: null }))
    .addCase(actions.initPaymentPending, set({ isLoading: true }))
    .addCase(actions.setPaymentSession, (state, { payload }) => ({
      ...state,
      paymentSession: payload.paymentSession,
      sessionExpirationTimestamp: payload.timestamp,
    }))
    .addCase(actions.setAccountsOnFile, (state, { payload }) => {
      state.accountsOnFile = payload;
    })

    .addCase(actions.selectPaymentMethod, (state, { payload }) => {
      state.selectedPaymentMethod = payload;
    })
    .addCase(actions.setSavedPaymentMethods, (state, { payload }) => {
      state.savedPaymentMethods = {};
      state.tokens = {};
      for (const { token, ...method } of payload.paymentMethods) {
        state.savedPaymentMethods[method.id] = method;
        if (token) state.tokens[method.id] = token;
      }
    })

    .addCase(actions.createPaymentSuccess, (state, { payload: { payment, merchantAction } }) => {
      storePayment(state, payment);
      if (merchantAction) Object.assign(state.merchantActions, { [payment.id]: merchantAction });
      state.currentPaymentId = payment.id;
    })
    .addCase(actions.setCurrentPaymentId, (state, { payload }) => {
      state.currentPaymentId = payload;
    })
    .addCase(actions.syncPaymentPending, (state, { payload }) => markLoading(state, payload.id, true))
    .addCase(actions.syncPaymentFailure, (state, { payload }) => markLoading(state, payload.id, false))
    .addCase(actions.syncPaymentSuccess, (state, { payload }) => {
      storePayment(state, { ...state.data[payload.id], ...payload });
      markLoading(state, payload.id, false);
    })
    .addCase(actions.cancelPaymentPending, set({ ...noBankApp, isLoading: true }))
    .addCase(actions.continuePayment, set(noBankApp))
    .addCase(actions.leaveOrderOpen, set({ ...noBankApp, isLoading: false }))

    .addCase(actions.setPaymentRedirectURL, ({ redirection }, { payload }) => {
      redirection.redirectionURL = payload.url;
    })
    .addCase(actions.togglePaymentRedirectModal, ({ redirection }, { payload }) => {
      redirection.isVisible = payload.isVisible;
    })
    .addCase(actions.toggleShouldSyncPendingPaymentOnAppState, (state, { payload }) => {
      state.shouldSyncPendingPaymentOnAppState = payload.shouldSync;
    })
    .addCase(actions.setPurchaseStatusMessage, (state, { payload }) => {
      state.message = payload.message;
    })

    .addCase(loginSuccess, (state, { payload: { user } }) => {
      // Somebody may sign in over another traveller, who never signed out.
      if (state.travellerId && state.travellerId !== user.id) Object.assign(state, nothingPersonal);
      state.travellerId = user.id;
    })
    .addMatcher(isAnyOf(restore, catchUp), (state, { payload }) => {
      state.travellerId = readText(readFields(payload?.profile?.user).id) ?? state.travellerId;
    })
    .addMatcher(hasLoggedOut, set({ ...nothingPersonal, travellerId: null }))

    .addMatcher(bringsProducts, (state, { payload: { paymentProducts } }) => ({
      ...state,
      paymentProducts: byId(paymentProducts),
      allowedPaymentProducts: paymentProducts.map(({ id }) => id),
    }))
    .addMatcher(beginsRequest, set({ isLoading: true, error: null }))
    .addMatcher(succeeds, set({ isLoading: false, error: null }))
    .addMatcher(fails, (state, { error }) => ({ ...state, isLoading: false, error }))
    .addMatcher(createsNoPayment, set({ ...noCurrentPayment, isLoading: false })),
);
