import { appendQueryString, getParameterByName } from './queryString';

test('parameters are encoded, and an address without any stays as it is', () => {
  expect(appendQueryString('https://a.example', {})).toBe('https://a.example');
  expect(appendQueryString('https://a.example', { to: 'Quelmar & Zevrany', count: 5 })).toBe(
    'https://a.example?to=Quelmar%20%26%20Zevrany&count=5',
  );
});

test.each([
  ['?reconCtx=abc%3D', 'abc='],
  ['?a=1&reconCtx=a+b#end', 'a b'],
  ['?reconCtx&a=1', ''],
  ['?reconCtx=&a=1', ''],
  ['?reconCtx=first&reconCtx=second', 'first'],
  ['?reconCtxs=1&myreconCtx=2&reconctx=3', null],
  ['', null],
])('reconCtx of "%s" is %j', (query, value) => {
  expect(getParameterByName('reconCtx', `app://trip${query}`)).toBe(value);
});
