import { getSalesChannel, isKolvoEnabled } from '@/config/settings';
import type { User } from '@/features/MyOrvel/records';
import { birthdateOf, profileLanguageToLanguage } from '@/features/MyOrvel/rules/user';
import type { CreateOrderInput } from '@/features/Sales/records/orders';
import type { BasketItem } from '@/features/Sales/records/products';

/** The service wants it on every item, car park or not. */
export const parkingDuration = { value: 1, unit: 'DAY' } as const;

export const travelerCard = (cardNumber: string) => ({ cardType: 'KOLVO', cardNumber }) as const;

/** A free order is finished without a payment. */
export const needsPayment = (cents: number) => cents > 0;

/** E-mail address and birth date are the buyer's, whoever travels. */
function orderItemOf({ quote, firstname, lastname }: BasketItem, buyer: User, cardNumber: string) {
  // A car park has no destination, and a pass may have neither end.
  const departureId = quote.departureId || quote.departure?.id;
  const destinationId = quote.destination?.id;
  return {
    firstname,
    lastname,
    email: buyer.email,
    birthdate: birthdateOf(buyer),
    productId: quote.product.id,
    price: quote.price.amount,
    travelClass: quote.travelClass,
    travelDate: quote.travelDate,
    ...(quote.returnDate && { returnDate: quote.returnDate }),
    ...(departureId && { departureId }),
    ...(destinationId && { destinationId }),
    ...(quote.stalloType && { stalloType: quote.stalloType }),
    stalloDuration: parkingDuration,
    ...(isKolvoEnabled() && { travelerCard: travelerCard(cardNumber) }),
  };
}

/** The order for a basket, as the sales service takes it. The price is the total, in cents. */
export const createOrderInputReducer = (
  basket: readonly BasketItem[],
  user: User,
  price: number,
  cardNumber = '',
): CreateOrderInput => ({
  firstname: user.firstname,
  lastname: user.lastname,
  customerId: user.id,
  language: profileLanguageToLanguage(user.language) ?? 'en',
  email: user.email,
  birthdate: birthdateOf(user),
  salesChannel: getSalesChannel(),
  price,
  items: basket.map((item) => orderItemOf(item, user, cardNumber)),
});
