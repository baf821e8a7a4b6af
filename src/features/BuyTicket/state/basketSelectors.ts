import { createSelector } from '@reduxjs/toolkit';
import { getTravelCards, getUser } from '@/features/MyOrvel/state/profile/selectors';
import { getSelectedPaymentMethod } from '@/features/Payments/state/methodSelectors';
import type { Price } from '@/features/Sales/records/products';
import { byOfferedProduct, groupTrivoBasketByUser } from '@/features/Trivo/rules/basketLines';
import { createOrderTrivoVoucherInput } from '@/features/Trivo/rules/orderInput';
import { cardsForUses, withoutUseless } from '@/features/Trivo/rules/travelCard';
import { getTrivoVoucherBasket, isBuyingWithVouchers } from '@/features/Trivo/state/selectors';
import { byTheClock } from '@/store/byTheClock';
import type { RootState } from '@/store/state';
import { startOfToday } from '@/utils/dates/date';
import { toDateString } from '@/utils/dates/format';
import { filterBasketByUserAndType, filterBasketItemsByClass, isBasketItemQuoted } from '../rules/basket';
import { createOrderInputReducer, needsPayment } from '../rules/order';
import { byProductName, filterByTravelClass, isCarPark, isForPastDay } from '../rules/quotes';
import { chooseCardNumber, issuedCards } from '../rules/travelCards';
import {
  getBasket,
  getIsFetchingQuotes,
  getQuotes,
  getSelectedKolvoCard,
  getStalloQuotes,
  getTicketsClass,
} from './selectors';

export const getBasketIds = createSelector(getBasket, (basket) =>
  basket.map(({ quote }) => quote.product.id),
);

/** What is bought: the items that are on offer in the chosen class, for a day that has not passed. */
export const getItemsOnOffer = createSelector(
  [getBasket, getQuotes, getStalloQuotes, getTicketsClass, startOfToday],
  (basket, quotes, stalloQuotes, travelClass, today) => {
    const offered = quotes.filter((quote) => filterByTravelClass(quote, travelClass));
    return basket
      .filter((item) => isBasketItemQuoted(item, offered, stalloQuotes))
      .filter((item) => filterBasketItemsByClass(item, travelClass) && !isForPastDay(item.quote, today))
      .sort((one, other) => byProductName(one.quote, other.quote));
  },
  byTheClock,
);

/** What is bought, with the buyer's name where there is none. Written back, it would outlast their login. */
export const getFilteredBasket = createSelector(
  [getItemsOnOffer, getUser],
  (items, user) =>
    items.map((item) => ({
      ...item,
      firstname: item.firstname || user?.firstname || null,
      lastname: item.lastname || user?.lastname || null,
    })),
  byTheClock,
);

export const getFilteredBasketByUserAndGroupedByProductType = createSelector(
  [getFilteredBasket],
  filterBasketByUserAndType,
  byTheClock,
);

/** Among what is bought: one that is no longer on offer has no line, and needs no card. */
export const hasStalloProductInBasket = (state: RootState) =>
  getFilteredBasket(state).some(({ quote }) => isCarPark(quote));

/** The uses of vouchers that are bought, in the buyer's name where the voucher names nobody. */
export const getFilteredTrivoVoucherBasket = createSelector(
  [getTrivoVoucherBasket, getUser],
  (basket, user) =>
    basket
      .map((item) => ({
        ...item,
        beneficary: {
          ...item.beneficary,
          firstName: item.beneficary?.firstName || user?.firstname,
          lastName: item.beneficary?.lastName || user?.lastname,
        },
      }))
      .sort(byOfferedProduct),
);

export const getFilteredTrivoVoucherBasketByUserAndGroupedByProductType = createSelector(
  [getFilteredTrivoVoucherBasket],
  groupTrivoBasketByUser,
);

/** A partner's product goes on a travel card. */
export const hasUseForCardHolders = (state: RootState) =>
  getTrivoVoucherBasket(state).some(({ offer }) => offer.product.isKolvoNeeded);

/* A checkout holds either tickets or uses of vouchers. From here on the two are alike. */

/** What the customer pays for each item. */
const getPrices = (state: RootState): Price[] => [
  ...getFilteredBasket(state).map(({ quote }) => quote.price),
  ...getFilteredTrivoVoucherBasket(state).map(({ quote }) => quote.price.b2c),
];

export const getNumberOfBasketItems = (state: RootState) => getPrices(state).length;

/** Also while nothing of the basket is on offer. */
export const getCurrencyType = (state: RootState) =>
  (getBasket(state)[0]?.quote.price ?? getPrices(state)[0])?.currency;

/** Not while it is empty, nor while it holds a ticket or pass whose quote may be that of the day before. */
export function isBasketReadyToOrder(state: RootState): boolean {
  // Of the whole basket: yesterday's ticket has no line now, but comes back with its new quote.
  const awaitsQuote = getIsFetchingQuotes(state) && !getBasket(state).every(({ quote }) => isCarPark(quote));
  return getNumberOfBasketItems(state) > 0 && !awaitsQuote;
}

/** In cents. */
export const getVisiblePurchaseCost = (state: RootState) =>
  getPrices(state).reduce((total, { amount }) => total + amount, 0);
export const getPaymentIsNeeded = (state: RootState) => needsPayment(getVisiblePurchaseCost(state));

const getNumberOfIssuedCards = (state: RootState) => issuedCards(getTravelCards(state), Date.now()).length;

/** The cards that can open a car park. Their number tells when time has added one. */
export const getIssuedTravelCards = createSelector(
  [getTravelCards, getNumberOfIssuedCards],
  (cards) => issuedCards(cards, Date.now()),
  byTheClock,
);

const getDayOfParking = (state: RootState) =>
  getItemsOnOffer(state).find(({ quote }) => isCarPark(quote))?.quote.travelDate ?? toDateString();
const getCardsForParking = createSelector([getIssuedTravelCards, getDayOfParking], withoutUseless);
const getCardsForUses = createSelector([getTravelCards, getTrivoVoucherBasket], cardsForUses);

/** The cards to choose from for what is bought. */
export const getFittingTravelCards = (state: RootState) =>
  isBuyingWithVouchers(state) ? getCardsForUses(state) : getCardsForParking(state);

/** The travel card for what is bought; none while a choice is still to be made. */
export const getKolvoCardNumber = (state: RootState) =>
  chooseCardNumber(getFittingTravelCards(state), getSelectedKolvoCard(state));

export const stalloItemHasTravelerCard = (state: RootState) =>
  !hasStalloProductInBasket(state) || getKolvoCardNumber(state) !== undefined;

/** The order for the tickets that are bought. Null without a traveller to order for. */
export const getOrderPayload = createSelector(
  [getFilteredBasket, getUser, getVisiblePurchaseCost, getKolvoCardNumber],
  (basket, user, price, cardNumber) => user && createOrderInputReducer(basket, user, price, cardNumber),
  byTheClock,
);

/** The order for the uses of vouchers that are bought. Null without a traveller to order for. */
export function getTrivoVoucherOrderPayload(state: RootState) {
  const user = getUser(state);
  return (
    user &&
    createOrderTrivoVoucherInput(getFilteredTrivoVoucherBasket(state), {
      user,
      travelCards: getTravelCards(state),
      cardNumber: getKolvoCardNumber(state),
      paymentMethod: getSelectedPaymentMethod(state),
    })
  );
}
