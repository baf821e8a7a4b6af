import type { PaymentProduct } from '../records';
import { groupPaymentProducts } from './methodLists';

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
