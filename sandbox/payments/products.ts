import { situations } from '../situations';

export type Product = {
  id: number;
  label: string;
  paymentMethod: 'card' | 'redirect';
  /** How the links into its bank app begin. */
  appScheme?: string;
  /** Only a card that is typed has them. */
  masks?: { cardNumber: string; cvv: string };
};

const usualMasks = { cardNumber: '{{9999}} {{9999}} {{9999}} {{9999}} {{999}}', cvv: '{{999}}' };

/** In the order in which they are to be shown. */
const products: Product[] = [
  // Has no page: the app opens the bank app itself.
  { id: 3012, label: 'Zelvo Pay', paymentMethod: 'card', appScheme: 'sandboxpay://' },
  // The bank that has given a card out may have any app, of which the operator's has never heard.
  { id: 1, label: 'Aurelo', paymentMethod: 'card', appScheme: 'sandboxcardbank://', masks: usualMasks },
  { id: 3, label: 'Duomark', paymentMethod: 'card', appScheme: 'sandboxcardbank://', masks: usualMasks },
  {
    id: 2,
    label: 'Corvane',
    paymentMethod: 'card',
    masks: { cardNumber: '{{9999}} {{999999}} {{99999}}', cvv: '{{9999}}' },
  },
  { id: 841, label: 'Girolane', paymentMethod: 'redirect' },
  // The app watches for this bank's links by a setting, and takes the next two for links like any other.
  { id: 3104, label: 'Brenmoor Bank', paymentMethod: 'redirect', appScheme: 'sandboxbank://' },
  { id: 3120, label: 'Oskavell Savings', paymentMethod: 'redirect', appScheme: 'sandboxpay://' },
  { id: 840, label: 'Purselle', paymentMethod: 'redirect', appScheme: 'sandboxpay://' },
  // The provider has more than the app offers: this one.
  { id: 11, label: 'Bank transfer', paymentMethod: 'redirect' },
];

export const productWithId = (id: unknown) => products.find((product) => product.id === id);

const field = (id: string, [minLength, maxLength]: number[], pattern?: string, mask?: string) => ({
  id,
  dataRestrictions: {
    isRequired: true,
    validators: {
      length: { minLength, maxLength },
      regularExpression: pattern && { regularExpression: pattern },
    },
  },
  displayHints: { mask },
});

export const cvvLengthOf = ({ masks }: Product) => masks?.cvv.replace(/\D/g, '').length ?? 0;

const fieldsOf = (product: Product) =>
  product.masks
    ? [
        field('cardNumber', [12, 19], '^[0-9]+$', product.masks.cardNumber),
        field('expiryDate', [4, 4], '^(0[1-9]|1[0-2])[0-9]{2}$', '{{99}}/{{99}}'),
        field('cvv', [cvvLengthOf(product), cvvLengthOf(product)], '^[0-9]+$', product.masks.cvv),
        field('cardholderName', [2, 51]),
      ]
    : [];

/** The logo's address is below the session's `assetUrl`. */
export const writeProduct = (product: Product) => ({
  id: product.id,
  paymentMethod: product.paymentMethod,
  displayHints: {
    label: product.label,
    logo: `logos/${product.id}.png`,
    displayOrder: products.indexOf(product),
  },
  fields: fieldsOf(product),
});

export const writeProducts = () => ({
  paymentProducts: (situations.waysToPay === 'usual' ? products : products.slice(-1)).map(writeProduct),
});
