import { kindOfAddress } from './addresses';

const always = { returnLink: 'app.id://payment', ownScheme: 'app://' };
const known = { ...always, bankAppPrefix: 'bank://', cancelPage: 'https://pay.example/cancel' };

test.each([
  ['app.id://payment?RETURNMAC=1&from=https://pay.example', 'returnLink'],
  ['https://pay.example/?back=app.id://payment', 'web'],
  ['bank://confirm/1', 'knownBankApp'],
  ['https://pay.example/cancel?id=1', 'cancelPage'],
  ['https://other.example/cancel', 'web'],
  ['wallet://confirm/1', 'otherApp'],
  ['app://purchases', 'nowhere'],
  ['about:blank', 'nowhere'],
  ['data:text/html,', 'nowhere'],
])('%s is %s', (address, kind) => {
  expect(kindOfAddress(address, known)).toBe(kind);
});

test('a setting that is empty matches nothing', () => {
  expect(kindOfAddress('bank://confirm/1', { ...always, bankAppPrefix: '' })).toBe('otherApp');
});
