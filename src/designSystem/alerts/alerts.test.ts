import { links } from '@/platform/links';
import { alert } from '../overlays/alert';
import { AlertPromise } from './AlertPromise';
import { openLink } from './openLink';
import { htmlToText, parseHtml } from './parseHtml';

jest.mock('../overlays/alert', () => ({ alert: jest.fn() }));
jest.mock('@/platform/links', () => ({ links: { canOpen: jest.fn(), open: jest.fn() } }));

test.each([
  ['3 &lt; 5 &amp; caf&eacute; &#8364;5 &#x1F686; &bogus;', '3 < 5 & café €5 🚆 &bogus;'],
  ['  No\n  trains <b>between</b> A<br/>and B  ', 'No trains between A\nand B'],
  ['<p>One</p> <p>Two</p><ol><li>first</li><li><p>second</p></li></ol>', 'One\nTwo\n1. first\n2. second'],
  ['<script>alert("<p>")</script>a<!-- b --><style>c</style><video src="x">d</video>', 'ad'],
  ['if a < b then <i title="a > b">stop</i>', 'if a < b then stop'],
  ['a <b and <i>c</i> <u title="d', 'a <b and c <u title="d'],
  ['', ''],
])('reads %j as text', (html, text) => {
  expect(htmlToText(html)).toBe(text);
});

const many = (piece: string) => piece.repeat(200_000 / piece.length);

test.each([
  ['tags', many('<a ')],
  ['a name', `<${many('a')}`],
  ['quotes', many('<a "')],
  ['quotes of both kinds', many(`<a "'"'`)],
  ['comments', many('<!--')],
  ['scripts', `<script>${many('</script ')}`],
  ['entities', `&${many('a')}${many('&#1')}`],
  ['emphasis', many('<b>a')],
  ['emphasis among strange ends', many('<b>') + many('</i>')],
  ['lists', many('<ul><li>a')],
  ['spans after a long text', many('a ') + many('<span> ')],
])('is not held up by 200 KB of %s that never close', (_, html) => {
  // The processor's time, not the clock's: other tests run beside this one.
  const before = process.cpuUsage();
  parseHtml(html);
  expect(process.cpuUsage(before).user / 1000).toBeLessThan(2000);
});

test('keeps emphasis and links apart from the text around them', () => {
  expect(
    parseHtml('See <b>the <i>plan</i></b> <a class="x" href="https://a.example/?b=1&amp;c=2">here</a>.'),
  ).toEqual([
    {
      depth: 0,
      runs: [
        { text: 'See ' },
        { text: 'the ', isBold: true },
        { text: 'plan', isBold: true, isItalic: true },
        { text: ' ' },
        { text: 'here', href: 'https://a.example/?b=1&c=2' },
        { text: '.' },
      ],
    },
  ]);
});

test.each([
  ['https://a.example', true],
  ['MAILTO:help@a.example', true],
  ['tel:+441632960101', true],
  ['velmora://purchases', true],
  ['javascript:alert(1)', false],
  [' javascript:alert(1)//https:', false],
  ['intent://a.example#Intent;end', false],
  ['file:///etc/hosts', false],
])('follows %s: %s', async (address, isFollowed) => {
  jest.mocked(links.canOpen).mockResolvedValue(true);
  jest.mocked(links.open).mockResolvedValue();
  await openLink(address);
  expect(links.open).toHaveBeenCalledTimes(isFollowed ? 1 : 0);
});

describe('AlertPromise', () => {
  const buttons = [
    { text: 'Stay', value: 'stay' },
    { text: 'Leave', value: 'leave' },
  ];
  const ask = (asked = buttons, continueOnDismiss?: boolean) => {
    const answer = AlertPromise('Leave?', '', asked, { cancelable: true, continueOnDismiss });
    const [, , shown = [], options] = jest.mocked(alert).mock.calls[0] ?? [];
    return {
      answer,
      press: (text: string) => shown.find((button) => button.text === text)?.onPress?.(),
      options,
    };
  };

  test('answers with the first thing that happens', async () => {
    const { answer, press, options } = ask();
    press('Leave');
    options?.onDismiss?.();
    press('Stay');
    expect(await answer).toBe('leave');
  });

  test.each([
    [false, 'cancel'],
    [true, 'continue'],
  ])('a dismissal with continueOnDismiss %s answers %s', async (continueOnDismiss, expected) => {
    const { answer, options } = ask(buttons, continueOnDismiss);
    options?.onDismiss?.();
    expect(await answer).toBe(expected);
  });

  test('the button of an alert that has none of its own answers too', async () => {
    const { answer, press } = ask([]);
    press('Ok');
    expect(await answer).toBe('cancel');
  });
});
