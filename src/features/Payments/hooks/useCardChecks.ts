import { useCallback, useState } from 'react';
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

  /** Whether the card can be paid with. An empty field keeps its last result. It rejects when the SDK fails. */
  const validateFields = useCallback(
    async (card: CardDetails) => {
      let areAllValid = true;
      for (const { name, inputType, getDefinition } of fields) {
        let passes = false;
        if (card[name]) {
          const inputValue = unMaskField(card[name]);
          const bySdk = await validateInput({ inputType, inputValue });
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
