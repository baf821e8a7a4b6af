import type { User } from '@/features/MyOrvel/records';
import type { Instant } from '@/utils/dates/date';
import { randomId } from '@/utils/randomId';
import type { CreatePaymentResponse, SavedPaymentMethod, SelectedPaymentMethod } from '../records';
import { BANK_APP_PRODUCT_ID, isChargedAtOnce } from './paymentProducts';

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

/** The method that the provider has just made a token for. Nothing when the answer does not say what it is. */
export function parseSavedPaymentMethodFromCreation(
  { creationOutput, payment }: CreatePaymentResponse,
  user: User,
  isEnabled: boolean,
  date: Instant,
): SavedPaymentMethod | undefined {
  const byCard = payment?.paymentOutput?.cardPaymentMethodSpecificOutput;
  const byRedirect = payment?.paymentOutput?.redirectPaymentMethodSpecificOutput;
  const paymentProductId = byCard?.paymentProductId ?? byRedirect?.paymentProductId;
  if (paymentProductId === undefined) return undefined;
  return {
    id: randomId(),
    isEnabled,
    name: null,
    paymentProductId,
    token: creationOutput?.token,
    lastUsedAt: date,
    createdAt: date,
    ...(byCard && {
      card: { alias: null, data: { cardHolderName: `${user.firstname} ${user.lastname}`, ...byCard.card } },
    }),
    customer: { id: user.id },
  };
}
