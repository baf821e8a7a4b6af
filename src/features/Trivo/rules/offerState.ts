import { PTO_CONSTANT } from '@/config/operator';
import type {
  TrivoOffer,
  TrivoVoucherBasketItem,
  TrivoVoucherRecord,
} from '@/features/Sales/records/vouchers';
import { translate } from '@/i18n/translate';
import { type Instant, readDate, startOfDay } from '@/utils/dates/date';
import { isTrivo } from './isTrivo';

const DAYS_BEFORE_EXPIRY = 14;
const MAX_DAYS_AHEAD = 31;

type Voucher = Pick<TrivoVoucherRecord, 'voucherCode' | 'status' | 'validity'>;

const isUseOf =
  ({ offerId }: TrivoOffer, voucherCode: string) =>
  ({ offer, voucherDetails }: TrivoVoucherBasketItem) =>
    offer.offerId === offerId && voucherDetails?.voucherCode === voucherCode;

/** How an offer stands: what is left of it counts without the uses that are in the basket. */
export function getOfferState(
  offer: TrivoOffer,
  { voucherCode, status, validity: { to = Infinity } }: Voucher,
  basket: readonly TrivoVoucherBasketItem[],
  now: Instant,
) {
  const { type, value } = offer.quantity;
  const isActive = status === 'ACTIVE';
  const countLeft =
    value === undefined ? undefined : value - basket.filter(isUseOf(offer, voucherCode)).length;
  const isExhausted = type === 'LIMITED' && countLeft !== undefined && countLeft <= 0;
  const isSpent = status === 'CONSUMED' || status === 'REVOKED' || isExhausted;
  const isExpired = isActive && to < startOfDay(now);
  return {
    countLeft,
    isExhausted,
    /** All that makes the discount worth nothing; with what has expired, the look of a used card. */
    isSpent,
    isExpired,
    isCloseToExpiry: isActive && readDate(now).add(DAYS_BEFORE_EXPIRY, 'day').valueOf() >= to,
  };
}

export type OfferState = ReturnType<typeof getOfferState>;

/** Why an offer can't be used just now. */
export type OfferMessage = {
  description: string;
  subDescription?: string;
  hint?: string;
  /** What the message is about, and so which page tells more. */
  typeOfMessage?: 'VALIDITY' | 'KOLVO';
};

type Holder = {
  /** In whole years. */
  age?: number;
  lacksTravelCard: boolean;
  hasSubscription: boolean;
};

const text = (name: 'used' | 'pending' | 'isExpired' | 'earlyUsage'): OfferMessage => ({
  description: translate(`voucher.claimVoucher.messages.${name}`),
});

function isTooOld({ id, ageLimitation: { from, to } = {} }: TrivoOffer['product'], age = 0) {
  return id === PTO_CONSTANT.BUZZYPAZZ && from !== undefined && to !== undefined && age > Math.max(from, to);
}

export function getOfferMessages(
  { product }: TrivoOffer,
  { status, validity: { from = Infinity, to = Infinity } }: Voucher,
  { isExhausted, isExpired }: OfferState,
  { age, lacksTravelCard, hasSubscription }: Holder,
  now = Date.now(),
): OfferMessage[] {
  const isOfPartner = !isTrivo(product.id);
  const isUnknownInForce = !product.id && from <= now && now <= to;
  const messages: (OfferMessage | false)[] = [
    status === 'REVOKED' ? text('pending') : (status === 'CONSUMED' || isExhausted) && text('used'),
    isExpired && text('isExpired'),
    isOfPartner &&
      lacksTravelCard && {
        description: translate('voucher.claimVoucher.messages.kolvoCardRequird'),
        hint: translate('voucher.claimVoucher.messages.kolvoCardHelp'),
        typeOfMessage: 'KOLVO',
      },
    isTooOld(product, age) && {
      description: translate('voucher.claimVoucher.messages.ageLimitation'),
      hint: translate('voucher.claimVoucher.messages.ageLimitationHint'),
    },
    ((isOfPartner && !hasSubscription) || isUnknownInForce) && {
      description: translate('voucher.claimVoucher.messages.outOfValidity'),
      subDescription: translate('voucher.claimVoucher.messages.outOfValidityLink'),
      typeOfMessage: 'VALIDITY',
    },
    from !== Infinity &&
      startOfDay(from) > readDate(now).add(MAX_DAYS_AHEAD, 'day').valueOf() && {
        ...text('earlyUsage'),
        typeOfMessage: 'VALIDITY',
      },
  ];
  return messages.filter((message) => message !== false);
}
