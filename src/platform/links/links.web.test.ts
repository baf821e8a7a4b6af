import { links } from './index.web';

links.claimScheme('train://');

const openTab = jest.fn();
const page = { pathname: '/', search: '', assign: jest.fn() };
const document = { createElement: () => ({ click: openTab }) };
Object.assign(globalThis, { document, location: page });

test.each([
  'javascript:alert(1)',
  ' JavaScript:alert(1)',
  'java\nscript:alert(1)',
  'data:text/html,<script>alert(1)</script>',
  'vbscript:x',
  'file:///etc/passwd',
  'blob:https://rail.test/1',
  'chat://send',
  'no link at all',
  '',
])('%j is refused', async (url) => {
  expect(await links.canOpen(url)).toBe(false);
  await expect(links.open(url)).rejects.toThrow();
  expect([openTab, page.assign].flatMap(({ mock }) => mock.calls)).toEqual([]);
});

test('a page opens in a tab of its own that cannot reach this one', async () => {
  await links.open('https://rail.test/help');
  const link = { href: 'https://rail.test/help', target: '_blank', rel: 'noopener' };
  expect(openTab.mock.contexts).toMatchObject([link]);
});

test('a number is dialled without its blanks and brackets', async () => {
  await links.dial('+99 (0)2 555-25.55');
  expect(page.assign).toHaveBeenCalledWith('tel:+99025552555');
});

test("the app's own links come back to the app", async () => {
  const listener = jest.fn();
  const release = links.onLink(listener);
  await links.open('train://stboard?stationName=X');
  release();
  await links.open('train://purchases');
  expect(listener.mock.calls).toEqual([['train://stboard?stationName=X']]);
});

test.each([
  ['/', '', null],
  ['/', '?utm=mail', null],
  ['/stboard', '?stationName=Old%20Town', 'train://stboard?stationName=Old%20Town'],
  ['/purchases/voucher', '', 'train://purchases/voucher'],
])('the address %s%s starts the app with %s', async (pathname, search, link) => {
  Object.assign(page, { pathname, search });
  expect(await links.initial()).toBe(link);
});
