import { useLayoutEffect, useMemo, useRef } from 'react';
import type { CardDetails } from '../records';
import { type CardFieldName, useCardChecks } from './useCardChecks';

export type CardFormProps = {
  cardDetails: CardDetails;
  onChange: (cardDetails: CardDetails) => void;
  /** At the end of each check, with whether the card can be paid with. */
  onValidate: (isValid: boolean) => void;
};

/** What the card form's fields report to. The callbacks last, so that typing in one row redraws no other. */
export function useCardForm(props: CardFormProps, onFocus: (name: CardFieldName) => void) {
  const { isValid, validateFields } = useCardChecks();
  const latest = useRef({ ...props, onFocus });
  useLayoutEffect(() => {
    latest.current = { ...props, onFocus };
  });

  const handlers = useMemo(() => {
    let focused: CardFieldName | undefined;

    const validate = async (unfinished?: CardFieldName) => {
      const verdict = await validateFields(latest.current.cardDetails, unfinished);
      if (verdict !== undefined) latest.current.onValidate(verdict);
    };
    // Several fields can be filled in for the traveller before the form is drawn again.
    const change = (changes: Partial<CardDetails>) => {
      latest.current.cardDetails = { ...latest.current.cardDetails, ...changes };
      latest.current.onChange(latest.current.cardDetails);
    };
    const handlersOf = (name: CardFieldName) => ({
      onChange: (text: string) => {
        change({ [name]: text });
        // The last digit wakes the pay button. An error waits until its field is left; one that was filled in never is.
        void validate(name === focused ? name : undefined);
      },
      onFocus: () => {
        focused = name;
        latest.current.onFocus(name);
      },
      onBlur: () => {
        if (focused === name) focused = undefined;
        void validate();
      },
      onSubmit: () => void validate(),
    });

    return {
      cardHolderName: handlersOf('cardHolderName'),
      cardNumber: handlersOf('cardNumber'),
      expiryDate: handlersOf('expiryDate'),
      cvc: handlersOf('cvc'),
      toggleTokenize: () => change({ tokenize: !latest.current.cardDetails.tokenize }),
    };
  }, [validateFields]);

  return { isValid, ...handlers };
}
