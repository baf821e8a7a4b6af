import { paymentSdk } from '@/services/paymentSdk';
import type { CardInput } from '@/services/paymentSdk/types';
import { askSdk } from '../rules/IngenicoError';

/** The provider's own check of one field of the card form, for a value without its mask. */
export const validateInput = (input: CardInput): Promise<{ isValid: boolean }> =>
  askSdk(() => paymentSdk.validateInput(input), {
    message: 'SDK ingeniico user inputs validator return error',
  });
