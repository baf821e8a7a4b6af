/*
 * Checks which links start a ticket purchase from the home screen, and what happens to the basket
 * then. A helper mounts the hook, unmounts it and mounts it again on one store, then returns the
 * navigations made. The cases vary the link, the open route, and whether accounts exist.
 */
import { basketItem, ticketQuote } from '@catalogue/examples/quotes';
import { act, renderHook } from '@testing-library/react-native';
import { createElement, type PropsWithChildren } from 'react';
import { Provider } from 'react-redux';
import * as features from '@/config/featuresOfThisRun';
import { setBasket } from '@/features/BuyTicket/state/actions';
import { getBasket } from '@/features/BuyTicket/state/selectors';
import { navigate as navigateTo } from '@/navigation/actions';
import type { ScreenNavigation } from '@/navigation/screenNavigation';
import { links } from '@/platform/links';
import { expectLaunchingLink } from '@/services/launchingLink';
import { createStore } from '@/store/root/store';
import { useTripLink } from './useTripLink';

// onLink has to return a function, because the hook's effect uses it as its clean-up. canOpen
// always agrees, so the outcome rests on the link's pattern and the store.
jest.mock('@/platform/links', () => ({
  links: { initial: jest.fn(), onLink: () => () => {}, canOpen: async () => true },
}));

const tripLink = 'velmoramobileapp://routeplanner/trip/12';

/**
 * Without this navigation Home does not count as open, and the hook follows no link.
 */
const createStartedStore = () => {
  const store = createStore();
  store.dispatch(navigateTo('App'));
  return store;
};

async function drawHomeTwice(url: string, store = createStartedStore()) {
  jest.mocked(links.initial).mockResolvedValue(url);
  const navigate = jest.fn();
  const wrapper = ({ children }: PropsWithChildren) => createElement(Provider, { store, children });
  const drawHome = () =>
    renderHook(() => useTripLink({ navigate } as unknown as ScreenNavigation), { wrapper });
  // Has to come before the first draw, which takes the link.
  expectLaunchingLink();
  drawHome().unmount();
  drawHome();
  // Lets the awaited link and canOpen settle before the calls are read.
  await act(async () => {});
  return navigate.mock.calls;
}

// The trip link is followed once despite two draws. The second address lacks a trip after the last
// slash, and the third has another scheme.
test.each([
  [tripLink, [['NewPurchase', {}]]],
  ['velmoramobileapp://routeplanner/trip/', []],
  ['velmora://routeplanner/trip/12', []],
])('%s opens %j, and no more when the screen is drawn anew', async (url, opened) => {
  expect(await drawHomeTwice(url)).toEqual(opened);
});

// With only App open a new purchase begins and the old item goes, leaving 0. With Checkout open
// the purchase is still under way, so its 1 item stays.
test.each([
  ['that may be paid already', 'App', 0],
  ['that is being bought', 'Checkout', 1],
] as const)('a basket %s, with %s open, holds %i after the link', async (_, routeName, items) => {
  const store = createStore();
  store.dispatch(navigateTo(routeName));
  store.dispatch(setBasket([basketItem(ticketQuote('000'))]));
  await drawHomeTwice(tripLink, store);
  expect(getBasket(store.getState())).toHaveLength(items);
});

test('nothing opens while Home still lies beneath the start screen', async () => {
  expect(await drawHomeTwice(tripLink, createStore())).toEqual([]);
});

test('where there are no accounts, a visitor is led to no purchase', async () => {
  // canBuyTickets then refuses, and the hook stops before it touches the basket or navigates.
  jest.spyOn(features, 'hasAccount').mockReturnValue(false);
  expect(await drawHomeTwice(tripLink)).toEqual([]);
});
