import { useCallback, useRef, useState } from 'react';
import { useAppStore } from '@/store/hooks';
import { validateInput } from '../effects/validateInput';
import type { CardDetails } from '../records';
import { unMaskField, validateField } from '../rules/cardFields';
import {
  getCardCVVField,
  getCardExpiryDateField,
  getCardholderNameField,
  getCardNumberField,
} from '../state/methodSelectors';

/** In the order of the form, each with the provider's name for it and the product's definition of it. */
const fields = [
  { name: 'cardHolderName', inputType: 'cardholderName', getDefinition: getCardholderNameField },
  { name: 'cardNumber', inputType: 'cardNumber', getDefinition: getCardNumberField },
  { name: 'expiryDate', inputType: 'expiryDate', getDefinition: getCardExpiryDateField },
  { name: 'cvc', inputType: 'cvv', getDefinition: getCardCVVField },
] as const;

export type CardFieldName = (typeof fields)[number]['name'];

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
   * Whether the card can be paid with; an empty field keeps its last result. There is no answer when the SDK
   * fails, or when a later run has begun.
   */
  const validateFields = useCallback(
    async (card: CardDetails) => {
      const run = ++lastRun.current;
      let areAllValid = true;
      for (const { name, inputType, getDefinition } of fields) {
        let passes = false;
        if (card[name]) {
          const inputValue = unMaskField(card[name]);
          const bySdk = await validateInput({ inputType, inputValue }).catch(() => undefined);
          if (!bySdk || run !== lastRun.current) return undefined;
          passes = bySdk.isValid && validateField(getDefinition(store.getState()), inputValue);
          setValid((results) => ({ ...results, [name]: passes }));
        }
        areAllValid &&= passes;
      }
      return areAllValid;
    },
    [store],
  );

  return { isValid, validateFields };
}
