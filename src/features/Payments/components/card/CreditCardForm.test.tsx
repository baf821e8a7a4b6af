import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { useState } from 'react';
import { Provider } from 'react-redux';
import { screenReader } from '@/platform/screenReader';
import { paymentSdk } from '@/services/paymentSdk';
import { createStore } from '@/store/root/store';
import type { CardDetails, PaymentProductField } from '../../records';
import { initPaymentSuccess, selectPaymentMethod } from '../../state/actions';
import { CreditCardForm } from './CreditCardForm';

const onValidate = jest.fn();
const cvcError = /^Enter the CVC code/;

/** The SDK alone would take three digits too. */
const fourDigitCode: PaymentProductField = {
  id: 'cvv',
  dataRestrictions: { isRequired: true, validators: { length: { minLength: 4 } } },
};

function Form() {
  const [cardDetails, onChange] = useState<CardDetails>({
    cardHolderName: 'Ada Verlo',
    cardNumber: '9771 0000 0000 1113',
    expiryDate: '12/99',
    cvc: '',
    tokenize: false,
  });
  return <CreditCardForm visibleBasketPrice={1200} {...{ cardDetails, onChange, onValidate }} />;
}

function openForm(id = 2) {
  const store = createStore();
  const displayHints = { label: 'Card', displayOrder: 0 };
  store.dispatch(
    initPaymentSuccess({
      paymentProducts: [{ id, paymentMethod: 'card', displayHints, fields: [fourDigitCode] }],
    }),
  );
  store.dispatch(selectPaymentMethod({ paymentProductId: id, savedPaymentMethodId: null }));
  render(
    <Provider store={store}>
      <Form />
    </Provider>,
  );
}

const cvc = () => screen.getByLabelText('CVC');
const enter = (text: string) => act(async () => fireEvent(cvc(), 'change', { nativeEvent: { text } }));
const leave = () => act(async () => fireEvent(cvc(), 'blur'));

async function typeCode(text: string) {
  fireEvent(cvc(), 'focus');
  await enter(text);
  await leave();
}

beforeEach(() => onValidate.mockClear());
afterEach(() => jest.restoreAllMocks());

test("a field shows its error when it is left, also by the product's rules, and keeps it when emptied", async () => {
  const announce = jest.spyOn(screenReader, 'announce').mockImplementation(() => {});
  openForm();
  fireEvent(cvc(), 'focus');
  await enter('737');
  expect(screen.queryByText(cvcError)).toBeNull();
  await leave();
  expect(announce.mock.calls).toEqual([[expect.stringMatching(cvcError)]]);
  await typeCode('');
  expect(screen.getByText(cvcError)).toBeTruthy();
  expect(onValidate).not.toHaveBeenCalledWith(true);
});

test('the card can be paid with as soon as its last digit is typed, and no longer when that is taken back', async () => {
  openForm();
  await typeCode('737');
  fireEvent(cvc(), 'focus');
  await enter('7373');
  expect(onValidate).toHaveBeenLastCalledWith(true);
  expect(screen.queryByText(cvcError)).toBeNull();
  await enter('737');
  expect(onValidate).toHaveBeenLastCalledWith(false);
  expect(screen.queryByText(cvcError)).toBeNull();
});

test('a field that is filled in for the traveller shows its error at once', async () => {
  openForm();
  await enter('737');
  expect(screen.getByText(cvcError)).toBeTruthy();
});

test('no verdict comes from an SDK that fails, or from a check that a later one has overtaken', async () => {
  openForm();
  const sdk = jest.spyOn(paymentSdk, 'validateInput').mockRejectedValueOnce(new Error('Gone'));
  await enter('7373');
  expect(onValidate).not.toHaveBeenCalled();

  let answerLate = () => {};
  sdk.mockReturnValueOnce(
    new Promise((resolve) => {
      answerLate = () => resolve({ isValid: true });
    }),
  );
  await enter('7374');
  await enter('73');
  await act(async () => answerLate());
  expect(onValidate.mock.calls).toEqual([[false]]);
  expect(screen.getByText(cvcError)).toBeTruthy();
});

test('a card of another product has no fields', () => {
  openForm(117);
  expect(screen.getByText('This payment method will be added soon')).toBeTruthy();
  expect(screen.queryByLabelText('CVC')).toBeNull();
});
