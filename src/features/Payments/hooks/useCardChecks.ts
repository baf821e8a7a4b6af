import { useCallback, useRef, useState } from 'react';
import type { CardInput } from '@/services/paymentSdk/types';
import { useAppStore } from '@/store/hooks';
import type { RootState } from '@/store/state';
import { validateInput } from '../effects/validateInput';
import type { CardDetails } from '../records';
import { unMaskField, validateField } from '../rules/cardFields';
import {
  getCardCVVField,
  getCardExpiryDateField,
  getCardholderNameField,
  getCardNumberField,
} from '../state/methodSelectors';

const validatorOf =
  (inputType: CardInput['inputType'], getDefinition: typeof getCardNumberField) =>
  async (text: string, state: RootState) => {
    const inputValue = unMaskField(text);
    const { isValid } = await validateInput({ inputType, inputValue });
    return isValid && validateField(getDefinition(state), inputValue);
  };

const cardHolderNameValidator = validatorOf('cardholderName', getCardholderNameField);
const cardNumberValidator = validatorOf('cardNumber', getCardNumberField);
const expiryDateValidator = validatorOf('expiryDate', getCardExpiryDateField);
const cvcValidator = validatorOf('cvv', getCardCVVField);

/** In the order of the form. */
const fields = [
  ['cardHolderName', cardHolderNameValidator],
  ['cardNumber', cardNumberValidator],
  ['expiryDate', expiryDateValidator],
  ['cvc', cvcValidator],
] as const;

export type CardFieldName = (typeof fields)[number][0];

/** Checks the fields of a card against the selected product's rules and with the provider's SDK. */
export function useCardChecks() {
  const store = useAppStore();
  // A field shows no error before it has been checked.
  const [isValid, setValid] = useState({
    cardHolderName: true,
    cardNumber: true,
    expiryDate: true,
    cvc: true,
  });
  const lastRun = useRef(0);

  /**
   * Whether the card can be paid with. An empty field keeps its last result, and an unfinished one can only lose
   * its error. There is no answer when the SDK fails, or when a later run has begun.
   */
  const validateFields = useCallback(
    async (card: CardDetails, unfinished?: CardFieldName) => {
      const run = ++lastRun.current;
      let areAllValid = true;
      for (const [name, validator] of fields) {
        if (!card[name]) {
          areAllValid = false;
          continue;
        }
        const passes = await validator(card[name], store.getState()).catch(() => undefined);
        if (passes === undefined || run !== lastRun.current) return undefined;
        if (passes || name !== unfinished) setValid((results) => ({ ...results, [name]: passes }));
        areAllValid &&= passes;
      }
      return areAllValid;
    },
    [store],
  );

  return { isValid, validateFields };
}
