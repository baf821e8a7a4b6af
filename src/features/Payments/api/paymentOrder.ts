import { homeCountry, paymentDescriptor } from '@/config/operator';
import type { User } from '@/features/MyOrvel/records';
import type { Order } from '@/features/Sales/records/orders';
import { getLanguageTag, getLocale } from '@/i18n/languages';
import { windowSize } from '@/platform/device';
import { convertAmountValue } from '@/services/paymentSdk/platformForms';
import { type Instant, readDate } from '@/utils/dates/date';
import type { SelectedPaymentMethod } from '../records';

/** What the phone does not tell is left out. */
type Phone = { userAgent?: string; ipAddress?: string };

type Purchase = Phone & {
  currentOrder: Order;
  selectedPaymentMethod: SelectedPaymentMethod;
  user: User;
  loginTimestamp: Instant | null;
  isPreviousCustomer: boolean;
};

const genders = { MALE: 'male', FEMALE: 'female' } as const;

const asPoints = (length: number) => String(Math.floor(length)).slice(0, 6);

/** A card's bank weighs this when it decides whether to ask for a confirmation. */
const describeDevice = ({ userAgent, ipAddress }: Phone) => ({
  acceptHeader: 'text/html,application/xhtml+xml,application/xml;q=0.9,*/*;q=0.8',
  browserData: {
    colorDepth: 24,
    javaScriptEnabled: true,
    javaEnabled: false,
    screenHeight: asPoints(windowSize().height),
    screenWidth: asPoints(windowSize().width),
  },
  locale: getLanguageTag(),
  timezoneOffsetUtcMinutes: String(-new Date().getTimezoneOffset()),
  ipAddress,
  userAgent,
});

function describeCustomer({
  user,
  loginTimestamp,
  selectedPaymentMethod,
  isPreviousCustomer,
  ...phone
}: Purchase) {
  const isByCard = selectedPaymentMethod.paymentProduct?.paymentMethod === 'card';
  // In local time, whatever the field's name says.
  const utcTimestamp = loginTimestamp === null ? undefined : readDate(loginTimestamp).format('YYYYMMDDHHmm');
  return {
    merchantCustomerId: user.id,
    billingAddress: { countryCode: homeCountry.alpha2 },
    contactDetails: { emailAddress: user.email, emailMessageType: 'html' },
    account: { authentication: { method: 'federated-id', utcTimestamp } },
    personalInformation: {
      name: {
        title: user.gender === 'MALE' ? 'Mr.' : 'Mrs.',
        firstName: user.firstname,
        surname: user.lastname,
      },
      dateOfBirth: user.birthdate ? user.birthdate.replaceAll('-', '') : null,
      gender: user.gender ? genders[user.gender] : 'unknown',
    },
    locale: getLocale(),
    ...(isByCard && { device: describeDevice(phone), isPreviousCustomer }),
  };
}

/** What every request for a payment says, whatever the way to pay. */
export function composePaymentOrderData(purchase: Purchase) {
  const { price, referenceForPayment } = purchase.currentOrder;
  return {
    order: {
      amountOfMoney: {
        currencyCode: price?.currency || 'EUR',
        amount: Number(convertAmountValue(price?.amount ?? 0)),
      },
      references: { merchantReference: referenceForPayment, descriptor: paymentDescriptor },
      shipping: { addressIndicator: 'digital-goods', type: 'electronic', emailAddress: purchase.user.email },
      customer: describeCustomer(purchase),
    },
    fraudFields: { customerIpAddress: purchase.ipAddress },
  };
}
