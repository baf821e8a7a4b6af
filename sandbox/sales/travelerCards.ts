/*
 * Holds the fixed cards of the sandbox's customers and looks them up by customer id. The situation
 * chosen for the first card is laid over the list at each lookup. The resolver and the filter by
 * day both build on that lookup, so they agree on what a card looks like.
 */
import type { Resolvers } from '../graphql';
import { travellers } from '../profile/travellers';
import { situations } from '../situations';
import { customerOf } from './customer';
import { dayFromToday } from './orderBook';

// They last for decades: journeys set the page's clock to a year of their own.
const card = (cardNumber: string, issueDate: string, expireDate: string) => ({
  cardType: 'KOLVO',
  cardNumber,
  issueDate,
  expireDate,
  status: 'ACTIVE',
});

const cards = {
  [travellers.withOneCard.id]: [card('7701204458310027', '2021-05-17', '2051-05-16')],
  [travellers.withVouchers.id]: [
    // The list keeps a card that has expired.
    card('7701203358120077', '2014-01-08', '2024-01-07'),
    card('7701206617940038', '2024-01-08', '2054-01-07'),
  ],
  [travellers.withTwoCards.id]: [
    card('7701209926470051', '2023-09-04', '2053-09-03'),
    card('7701201173850094', '2019-02-11', '2049-02-10'),
  ],
};

/**
 * An expired card keeps the status ACTIVE; its expireDate alone tells that it no longer holds.
 */
const changes = () => {
  if (situations.firstTravelCard === 'blocked') return { status: 'BLOCKED' };
  return situations.firstTravelCard === 'expired' ? { expireDate: dayFromToday(-1) } : {};
};

/**
 * Changes go into a copy, so the constants above stay as they are. A customer without cards gets
 * an empty list.
 */
export const cardsOf = (customerId: string) =>
  (cards[customerId] ?? []).map((each, place) => (place === 0 ? { ...each, ...changes() } : each));

/** Those that hold on that day. */
export const cardsOn = (day: string, customerId: string) =>
  cardsOf(customerId).filter(({ issueDate, expireDate }) => issueDate <= day && day <= expireDate);

export const travelerCards: Resolvers = {
  travelerCards: ({ customerId }: { customerId: string }, request) =>
    cardsOf(customerOf(request, customerId).id),
};
