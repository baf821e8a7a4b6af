import type { PaymentProduct, SavedPaymentMethod } from '../records';
import { groupPaymentProducts, isMethodSelected } from './methodLists';

const product = (id: number, paymentMethod: PaymentProduct['paymentMethod']): PaymentProduct => ({
  id,
  paymentMethod,
  displayHints: { label: `Product ${id}`, displayOrder: id },
  fields: [],
});

const idsByGroup = (...products: PaymentProduct[]) =>
  groupPaymentProducts(products).map(({ data }) => data.map(({ id }) => id));

test('every product stands in one group, and no group is empty', () => {
  const [card, bankApp, redirect] = [product(1, 'card'), product(3012, 'card'), product(840, 'redirect')];
  expect(idsByGroup(redirect, card, bankApp, product(117, 'card'))).toEqual([[3012, 117], [1], [840]]);
  expect(idsByGroup(redirect, card)).toEqual([[1], [840]]);
});

test('a new card is none of the saved ones, but a bank that is chosen anew is the saved bank', () => {
  const bank = { id: 'bank', paymentProductId: 840 } as SavedPaymentMethod;
  const card = { id: 'card', paymentProductId: 1, card: { data: {} } } as SavedPaymentMethod;
  expect(isMethodSelected(card, { paymentProduct: product(1, 'card') })).toBe(false);
  expect(isMethodSelected(bank, { paymentProduct: product(840, 'redirect') })).toBe(true);
});
