import { receivable } from '@catalogue/examples/orders';
import type { Receivable } from '@/features/Sales/records/orders';
import { getCodeUse } from './codes';

const travelerCard = { cardNumber: '123' };
const ofPartner = { isTrivo: true, product: undefined, trivoProduct: { id: 'EXPRESS', name: 'Bus' } };

test.each<[string, Partial<Receivable>, string, string]>([
  ['a ticket', { type: 'STANDARD_TICKET' }, 'always', 'ifTold'],
  ['a ticket of a kind that is new', { type: undefined }, 'always', 'ifTold'],
  ['a ride on a pass', { type: 'PASS_TICKET' }, 'always', 'ifTold'],
  ['a day of the zone subscription', { type: 'PASS_TICKET', isTrivo: true }, 'always', 'always'],
  ["a partner's product", { type: 'STANDARD_TICKET', ...ofPartner }, 'always', 'ifTold'],
  ["a ride on a partner's pass", { type: 'PASS_TICKET', ...ofPartner }, 'always', 'ifTold'],
  ['a car park', { type: 'STALLO_TICKET' }, 'always', 'never'],
  ['a pass', { type: 'PASS' }, 'never', 'never'],
  ['a zone subscription', { type: 'PASS', isTrivo: true }, 'never', 'never'],
])('%s is shown by a code', (_, changes, withoutCard, onCard) => {
  const uses = [{}, { travelerCard }].map((card) =>
    getCodeUse(receivable('A', 'A', { ...changes, ...card })),
  );
  expect(uses).toEqual([withoutCard, onCard]);
});
