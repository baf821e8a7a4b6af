/*
 * Checks what the purchase slice keeps and what it forgets, at two levels. The first tests run
 * actions through the bare reducer; the last group logs in and opens tabs with the session kit,
 * because restoring, logging in and logging out involve more than this slice.
 */
import { idTokenWith } from '@catalogue/examples/idTokens';
import { order } from '@catalogue/examples/orders';
import { basketItem, carPark, ticketQuote } from '@catalogue/examples/quotes';
import { logIn, openTab, pass, type Tab, tokens } from '@catalogue/sessionKit';
import type { Action } from '@reduxjs/toolkit';
import { profileApi } from '@/features/MyOrvel/api/profileApi';
import {
  loadTravelerCardsFail,
  loadTravelerCardsSuccess,
  logout,
} from '@/features/MyOrvel/state/profile/actions';
import type { Payment } from '@/features/Payments/records';
import { completePayment } from '@/features/Payments/state/actions';
import {
  createOrderSuccess,
  syncOrderSuccess,
  syncOrdersSuccess,
} from '@/features/Purchases/state/purchases/actions';
import * as actions from './actions';
import { initialState, ticketingReducer } from './reducer';

jest.mock('@/features/MyOrvel/api/profileApi');
jest.mock('@/designSystem/overlays/toast');

/**
 * Runs the actions in order from the initial state, without a store, so each test lists its whole
 * history.
 */
const after = (...all: Action[]) => all.reduce(ticketingReducer, initialState);
const suggest = (name: string) => actions.addSuggestedParkings(carPark(name));
const chooseCard = actions.updateKolvoCard({ selectedKolvoCard: '7001' });
const addTicket = actions.setBasket([basketItem(ticketQuote('000'))]);

// The earlier purchase sets first class, a date, a ticket and a card, so each of these has
// something to lose. The suggested car park is added last and must come through.
test('a new purchase opens loading, with nothing of the one before but the suggested car parks', () => {
  const before = [actions.initTicketPurchase({ travelClass: 'FIRST', travelDate: 1 }), addTicket, chooseCard];
  expect(after(...before, suggest('Quelmar'), actions.initTicketPurchase({ goBackTo: '' }))).toMatchObject({
    isPurchaseActive: true,
    isFetchingQuotes: true,
    goBackTo: 'Purchases',
    travelClass: 'SECOND',
    date: null,
    basket: [],
    selectedKolvoCard: null,
    suggestedParking: [{ name: 'Quelmar' }],
  });
});

const payment = (status: string) =>
  completePayment({ payment: { id: '1', status } as Payment, order: order('mine') });

// The number is how many items are left of one ticket. A capture that is only requested can still
// fail, so it leaves 1; the last row has a ready order with another id, which must not touch this
// basket.
test.each<[string, Action, number]>([
  ['is being paid', payment('CAPTURE_REQUESTED'), 1],
  ['is paid', payment('CAPTURED'), 0],
  ['is known to be ready', syncOrderSuccess({ order: order('mine', { status: 'READY' }) }), 0],
  ['has been cancelled', syncOrderSuccess({ order: order('mine', { status: 'CANCELED' }) }), 1],
  ['is not the one that is ready', syncOrdersSuccess({ orders: [order('other', { status: 'READY' })] }), 1],
])('a basket whose order %s keeps what may be tried again', (_, news, left) => {
  // Puts the order's id into the slice; without it the rows with synced orders would find no
  // match.
  const ordered = createOrderSuccess({ order: order('mine') });
  expect(after(actions.initTicketPurchase({}), addTicket, ordered, news).basket).toHaveLength(left);
});

test('three car parks are suggested, and one that is chosen again keeps its place', () => {
  // After three names the list is Celvo, Brask, Aldo. ALDO matches Aldo regardless of case and
  // changes nothing, so Dorne then pushes Aldo out as the oldest.
  const { suggestedParking } = after(...['Aldo', 'Brask', 'Celvo', 'ALDO', 'Dorne'].map(suggest));
  expect(suggestedParking.map(({ name }) => name)).toEqual(['Dorne', 'Celvo', 'Brask']);
});

test.each([
  ['stays while it is among the cards', loadTravelerCardsSuccess([{ cardNumber: '7001' }]), '7001'],
  ['goes when it is not', loadTravelerCardsSuccess([{ cardNumber: '7002' }]), null],
  ['goes when the cards are not known', loadTravelerCardsFail(), null],
])('the chosen card %s', (_, cards, selected) => {
  expect(after(chooseCard, cards).selectedKolvoCard).toBe(selected);
});

describe('the card and the suggested car parks', () => {
  const purchaseOf = (tab: Tab) => tab.getState().purchase;
  const kept = { selectedKolvoCard: '7001', suggestedParking: [carPark('Quelmar')] };
  const forgotten = { selectedKolvoCard: null, suggestedParking: [] };

  async function chooseAsAda() {
    const tab = await logIn(await openTab());
    for (const action of [actions.initTicketPurchase({}), addTicket, chooseCard, suggest('Quelmar')])
      tab.dispatch(action);
    await pass(1000);
    return tab;
  }

  test('are all that outlasts a restart', async () => {
    await chooseAsAda();
    // Compares the whole slice, so the open purchase and its ticket must be gone. The traveller's
    // id is back as well, read from the restored profile.
    expect(purchaseOf(await openTab())).toEqual({ ...initialState, ...kept, travellerId: 'ada' });
  });

  test('go with a logout, also one that fails', async () => {
    const tab = await chooseAsAda();
    // The service refuses the logout, yet the choices must go, both in this tab and in one opened
    // later.
    jest.mocked(profileApi.logOut).mockRejectedValue(new Error('Failed to fetch'));
    tab.dispatch(logout());
    await pass(1000);
    expect(purchaseOf(tab)).toMatchObject(forgotten);
    expect(purchaseOf(await openTab())).toMatchObject(forgotten);
  });

  test.each([
    ['stay when she signs in again', 'ada', kept],
    ['go when somebody else signs in over her', 'ilo', forgotten],
  ])('%s', async (_, b_clientId, expected) => {
    await chooseAsAda();
    // The new tab begins with what Ada left, and nobody logs out before this login. Only the
    // comparison of ids at login can tell the two cases apart.
    const tab = await logIn(await openTab(), { ...tokens(1), idToken: idTokenWith({ b_clientId }) });
    expect(purchaseOf(tab)).toMatchObject(expected);
  });
});
