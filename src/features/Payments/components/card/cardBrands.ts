import type { ImageSourcePropType } from 'react-native';
import { CARD_PRODUCT_IDS } from '../../rules/paymentProducts';

/** What the picture of a brand's card is made of. No screen shows it. */
export type CardBrand = Partial<
  Record<'frontSideImage' | 'backSideImage' | 'logo' | 'chip' | 'cvcLineImage', ImageSourcePropType>
> & {
  name: string;
  id?: number;
  logoImageStyle: { width?: number; height?: number };
  /** Whether it has a back to turn to. */
  isBackSide: boolean;
};

const chip = require('@/assets/icons/payment-cards/chip.png');

export const PAYMENT_CARD_MAP = {
  VISA: {
    name: 'VISA',
    id: CARD_PRODUCT_IDS.VISA,
    frontSideImage: require('@/assets/icons/payment-cards/visa-front-side.png'),
    backSideImage: require('@/assets/icons/payment-cards/visa-back-side.png'),
    logo: require('@/assets/icons/payment-cards/visa-logo.png'),
    logoImageStyle: { width: 50, height: 16 },
    chip,
    cvcLineImage: require('@/assets/icons/payment-cards/visa-cvc-line.png'),
    isBackSide: true,
  },
  MASTER_CARD: {
    name: 'MASTER_CARD',
    id: CARD_PRODUCT_IDS.MASTER_CARD,
    frontSideImage: require('@/assets/icons/payment-cards/mastercard-front-side.png'),
    backSideImage: require('@/assets/icons/payment-cards/mastercard-back-side.png'),
    logo: require('@/assets/icons/payment-cards/mastercard-logo.png'),
    logoImageStyle: { width: 48, height: 30 },
    chip,
    cvcLineImage: require('@/assets/icons/payment-cards/mastercard-cvc-line.png'),
    isBackSide: true,
  },
  AMERICAN_EXPRESS: {
    name: 'AMERICAN_EXPRESS',
    id: CARD_PRODUCT_IDS.AMERICAN_EXPRESS,
    frontSideImage: require('@/assets/icons/payment-cards/americanexpress-front-side.png'),
    backSideImage: require('@/assets/icons/payment-cards/americanexpress-front-side.png'),
    logoImageStyle: { width: 48, height: 30 },
    chip,
    cvcLineImage: require('@/assets/icons/payment-cards/mastercard-cvc-line.png'),
    isBackSide: false,
  },
} satisfies Record<string, CardBrand>;

const noBrand: CardBrand = { name: '', logoImageStyle: {}, isBackSide: false };

export const getStaticPropsForCard = (paymentProductId?: number): CardBrand =>
  Object.values(PAYMENT_CARD_MAP).find(({ id }) => id === paymentProductId) ?? noBrand;
