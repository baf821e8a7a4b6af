import type { User } from '@/features/MyOrvel/records';
import type { Instant } from '@/utils/dates/date';
import { randomId } from '@/utils/randomId';
import type { CreatePaymentResponse, Payment, SavedPaymentMethod, SelectedPaymentMethod } from '../records';
import { BANK_APP_PRODUCT_ID, isChargedAtOnce, productIdOf } from './paymentProducts';

/** A payment with it has succeeded, and a card still has its token: a browser forgets that with the page. */
export const isOffered = ({ isEnabled, card, token, paymentProductId }: SavedPaymentMethod): boolean =>
  isEnabled && (Boolean(token) || !card || paymentProductId === BANK_APP_PRODUCT_ID);

const DAY_MS = 24 * 60 * 60 * 1000;

/** For a day, its first payment may still succeed, or another tab may hold its token. */
export const isWorthKeeping = (method: SavedPaymentMethod, now: Instant): boolean =>
  isOffered(method) || now - method.lastUsedAt < DAY_MS;

/** Whether a new card must be typed into the card form. */
export const needMoreCardDetails = ({ paymentProduct, savedPaymentMethod }: SelectedPaymentMethod): boolean =>
  isChargedAtOnce(paymentProduct) && !savedPaymentMethod?.token;

const cardOf = (user: User, card?: { cardNumber?: string; expiryDate?: string }) => ({
  card: { alias: null, data: { cardHolderName: `${user.firstname} ${user.lastname}`, ...card } },
});

/** The method with which a payment was made. Nothing when the payment does not say what it is. */
export function parseSavedPaymentMethodFromPayment(
  payment: Payment,
  user: User,
  isEnabled: boolean,
  date: Instant,
): SavedPaymentMethod | undefined {
  const byCard = payment.paymentOutput?.cardPaymentMethodSpecificOutput;
  const paymentProductId = productIdOf(payment);
  if (paymentProductId === undefined) return undefined;
  return {
    id: randomId(),
    isEnabled,
    name: null,
    paymentProductId,
    token: (byCard ?? payment.paymentOutput?.redirectPaymentMethodSpecificOutput)?.token,
    lastUsedAt: date,
    createdAt: date,
    ...(paymentProductId !== BANK_APP_PRODUCT_ID && byCard?.card && cardOf(user, byCard.card)),
    customer: { id: user.id },
  };
}

/** The method that the provider has just made a token for. Nothing when the answer does not say what it is. */
export function parseSavedPaymentMethodFromCreation(
  { creationOutput, payment }: CreatePaymentResponse,
  user: User,
  isEnabled: boolean,
  date: Instant,
): SavedPaymentMethod | undefined {
  const method = payment && parseSavedPaymentMethodFromPayment(payment, user, isEnabled, date);
  const byCard = payment?.paymentOutput?.cardPaymentMethodSpecificOutput;
  return method && { ...method, token: creationOutput?.token, ...(byCard && cardOf(user, byCard.card)) };
}

/** One of the traveller's own methods as it is after this payment, or a new one. A card needs a token for that. */
export function methodUsedFor(
  payment: Payment,
  user: User,
  own: readonly SavedPaymentMethod[],
  now: Instant,
): SavedPaymentMethod | undefined {
  const byCard = payment.paymentOutput?.cardPaymentMethodSpecificOutput;
  const byRedirect = payment.paymentOutput?.redirectPaymentMethodSpecificOutput;
  if (byCard?.token) {
    const known = own.find(({ token }) => token === byCard.token);
    if (known) return { ...known, isEnabled: true, lastUsedAt: now };
  } else if (byRedirect || byCard?.paymentProductId === BANK_APP_PRODUCT_ID) {
    const known = own.find(({ paymentProductId }) => paymentProductId === productIdOf(payment));
    if (known) return { ...known, lastUsedAt: now };
  } else return undefined;
  return parseSavedPaymentMethodFromPayment(payment, user, true, now);
}
