import * as settings from '@/config/settings';
import { alert } from '@/designSystem/overlays/alert';
import { links } from '@/platform/links';
import { Phones } from './phones';
import { languageSelectionAlert, openMessenger, SocialMedia, SocialMediaLinks } from './socialMedia';
import { Links } from './website';

jest.mock('@/designSystem/overlays/alert');

const opened: string[] = [];
const site = 'https://www.orvel.example';
const support = '?utm_medium=static&utm_campaign=support&utm_source=apptagvelmora&utm_content=textlink';

beforeEach(() => {
  opened.length = 0;
  jest.spyOn(links, 'canOpen').mockResolvedValue(true);
  jest.spyOn(links, 'open').mockImplementation(async (address) => void opened.push(address));
});
afterEach(() => jest.restoreAllMocks());

test.each<[string, () => Promise<void>]>([
  [`${site}/fr/faq${support}_fr_faq`, () => Links.openFaqLink('de')],
  [`${site}/de/more-info${support}_de_faq`, () => Links.openMoreInfoLink('de')],
  [
    `${site}/nl/travel-info/prepare-for-your-journey/kolvo-card/get-a-kolvo-card`,
    () => Links.openKolvoLink('nl'),
  ],
  [`${site}/fr/tickets-and-railcards/trivo`, () => Links.openTrivoLink('fr')],
  ['https://messages.example/orvel.nl', () => openMessenger('nl')],
  ['https://messages.example/orvel.fr', () => openMessenger()],
  ['https://pages.example/orvel.fr', () => SocialMediaLinks.openSocialMedia(SocialMedia.FACEBOOK, 'de')],
])('opens %s', async (address, open) => {
  await open();
  expect(opened).toEqual([address]);
});

test('a page whose path is not set ends in a slash, and Instagram has no address', async () => {
  jest.spyOn(settings, 'getVelmoraWebsiteFaqSuffix').mockReturnValue(undefined);
  await Links.openFaqLink('nl');
  await SocialMediaLinks.openSocialMedia(SocialMedia.INSTAGRAM, 'nl');
  expect(opened).toEqual([`${site}/nl/${support}_nl_faq`]);
});

test('of what the phone says it cannot open, only numbers and the messenger’s web page are tried', async () => {
  jest.spyOn(links, 'canOpen').mockResolvedValue(false);
  jest.spyOn(settings, 'getDutchMessengerLink').mockReturnValue('messages://orvel');
  await Links.openWebsite('en');
  await openMessenger('nl');
  await openMessenger('fr');
  await Phones.contactVoucherCancelSupport();
  expect(opened).toEqual([
    'https://messages.example/orvel.fr',
    expect.stringMatching(/^tel\w*:\+99977010103$/),
  ]);
});

test('a link that fails is nobody’s failure', async () => {
  jest.spyOn(console, 'warn').mockImplementation(() => {});
  jest.spyOn(links, 'open').mockRejectedValue(new Error('No app for it'));
  const all = Promise.all([Links.openWebsite('en'), openMessenger('en'), Phones.contactVigilo()]);
  await expect(all).resolves.toBeDefined();
});

test('the question for a language may go without its explanation, and cancelling chooses none', () => {
  const onChoose = jest.fn();
  languageSelectionAlert('de', onChoose, false);
  const [, message, buttons = []] = jest.mocked(alert).mock.lastCall ?? [];
  for (const { onPress } of buttons) onPress?.();
  expect(message).toBe('');
  expect(buttons.map(({ text }) => text)).toEqual(['Cancel', 'Dutch', 'French']);
  expect(onChoose.mock.calls).toEqual([['nl'], ['fr']]);
});
