import { kindOfAddress, withoutIntent } from './addresses';

const always = { returnLink: 'app.id://payment', ownSchemes: ['app', 'app.id'] };
const known = { ...always, bankAppPrefix: 'bank://', cancelPage: 'https://pay.example/cancel' };

test.each([
  ['app.id://payment?RETURNMAC=1&from=https://pay.example', 'returnLink'],
  ['https://pay.example/?back=app.id://payment', 'web'],
  ['bank://confirm/1?back=https://pay.example', 'knownBankApp'],
  ['BANK://confirm/1', 'knownBankApp'],
  ['https://pay.example/cancel?id=1', 'cancelPage'],
  ['https://other.example/cancel', 'web'],
  ['HTTPS://other.example?next=bank://confirm/1', 'web'],
  ['wallet://confirm/1?back=https://pay.example/cancel', 'otherApp'],
  ['intent://confirm/1#Intent;scheme=bank;end', 'knownBankApp'],
  ['app://purchases', 'nowhere'],
  ['App.Id://purchases', 'nowhere'],
  ['about:blank', 'nowhere'],
  ['data:text/html,', 'nowhere'],
  ['tel:112', 'nowhere'],
  ['javascript://%0Aalert()', 'nowhere'],
  ['FILE:///data/keys', 'nowhere'],
  ['content://contacts/people', 'nowhere'],
  ['intent://purchases#Intent;scheme=app;end', 'nowhere'],
  ['intent:#Intent;component=bank/.Transfer;scheme=bank;end', 'nowhere'],
  ['intent://confirm/1#Intent;package=bank;end', 'nowhere'],
])('%s is %s', (address, kind) => {
  expect(kindOfAddress(withoutIntent(address), known)).toBe(kind);
});

test("of Android's own form only address and scheme are taken", () => {
  const link =
    'intent://confirm/1?a=b#c#Intent;package=bank;scheme=bank;S.browser_fallback_url=https%3A%2F%2Fx;end';
  expect(withoutIntent(link)).toBe('bank://confirm/1?a=b#c');
});

test('a setting that is empty matches nothing', () => {
  expect(kindOfAddress('bank://confirm/1', { ...always, bankAppPrefix: '' })).toBe('otherApp');
});
