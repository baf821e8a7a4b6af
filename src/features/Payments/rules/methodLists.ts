import type { PaymentProduct, SavedPaymentMethod, SelectedPaymentMethod } from '../records';
import { BANK_APP_PRODUCT_ID } from './paymentProducts';

/** The provider has put an X for every digit that it keeps to itself. */
export const shownCardNumber = (method?: SavedPaymentMethod): string | undefined =>
  method?.card?.data.cardNumber?.replaceAll('X', '*');

const DEBIT_CARD_PRODUCT_ID = 117;

const isDomestic = ({ id }: PaymentProduct) => id === BANK_APP_PRODUCT_ID || id === DEBIT_CARD_PRODUCT_ID;

/** The titles only tell the groups apart: nobody is shown them. */
export const groupPaymentProducts = (products: readonly PaymentProduct[]) =>
  [
    { title: 'Bancontact & Maestro', data: products.filter(isDomestic) },
    {
      title: 'Credit Card',
      data: products.filter((one) => one.paymentMethod === 'card' && !isDomestic(one)),
    },
    { title: 'Debit Cards', data: products.filter(({ paymentMethod }) => paymentMethod === 'redirect') },
  ].filter(({ data }) => data.length > 0);

/** Where no saved method is selected, the product decides: but a new card is none of the saved ones. */
export const isMethodSelected = (method: SavedPaymentMethod, selected: SelectedPaymentMethod): boolean =>
  selected.savedPaymentMethod
    ? selected.savedPaymentMethod.id === method.id
    : !method.card && selected.paymentProduct?.id === method.paymentProductId;
