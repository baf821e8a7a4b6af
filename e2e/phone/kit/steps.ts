import { fireEvent, screen, waitFor } from '@testing-library/react-native';
import { answer } from '../../../sandbox/answer';
import { travellers, type User } from '../../../sandbox/profile/travellers';
import { type Found, happen, phone } from './phone';
import { isAndroid, system } from './system';

/** Presses the button of that name as soon as it is there, or what a search of the screen has found. */
export async function press(target: string | RegExp | Found): Promise<void> {
  const isName = typeof target === 'string' || target instanceof RegExp;
  const found = isName ? await screen.findByRole('button', { name: target }) : target;
  await happen(() => fireEvent.press(found));
}

/** The phone's own switch, which screen readers pass over where the row around it speaks for it. */
function switchOf(label: string | RegExp): Found {
  const isSwitch = ({ type }: Found) => typeof type === 'string' && type.endsWith('Switch');
  const [row] = screen.getAllByLabelText(label) as [Found];
  return row.find(isSwitch);
}

export const isSwitchedOn = (label: string | RegExp): boolean => switchOf(label).props['aria-checked'];

export async function flip(label: string | RegExp): Promise<void> {
  const found = await waitFor(() => switchOf(label));
  await happen(() => fireEvent(found, 'valueChange', !isSwitchedOn(label)));
}

export const heading = (name: string | RegExp) => screen.findByRole('header', { name });

export const tripRows = () => screen.findAllByTestId('routeplanner.trips.list.item');

/** Pulls the list in sight, for the newest. */
export function pullDown(): Promise<void> {
  const pull = screen.root.findAll(({ type }) => String(type) === 'RCTRefreshControl').at(-1);
  return happen(() => pull && fireEvent(pull, 'refresh'));
}

/** The phone's own view of a page inside the app. */
export const webPage = () =>
  screen.root.find(({ type, props }) => typeof type === 'string' && props.newSource);

/** Pages that the phone has ended, to get their memory. */
const ended = new WeakSet<object>();

/** The phone ends the page, and tells so. Its view stays white for good: Android's can't even load another page. */
export function endWebPage() {
  const page = webPage();
  ended.add(page);
  const event = isAndroid ? 'onRenderProcessGone' : 'onContentProcessDidTerminate';
  return happen(() => page.props[event]({ nativeEvent: { didCrash: false } }));
}

/** What that view tells the app of an address. */
export const tellWebPage = (
  event: 'onShouldStartLoadWithRequest' | 'onLoadingStart' | 'onLoadingFinish',
  url: string,
  page = webPage(),
) => page.props[event]({ nativeEvent: { url, lockIdentifier: 1 } });

/** For journeys that are not about the first start: all is allowed, and the welcome is answered. */
export async function startAtHome(): Promise<void> {
  system.consent = { location: 'allowed', notifications: 'allowed' };
  await phone.start();
  await press('Continue');
  // Until that is saved.
  await phone.wait(1000);
}

/** Presses "Log in" on the screen in sight, and an example traveller on the provider's page. Answers where that led. */
export async function logIn(
  { id }: User = travellers.withOneCard,
  meanwhile = async () => {},
): Promise<string> {
  await press('Log in');
  await waitFor(() => expect(system.loginPage).toBeDefined());
  await meanwhile();
  const form = { method: 'POST', body: `traveller=${id}` };
  const { headers } = await answer(new Request(system.loginPage?.address ?? '', form));
  const returnAddress = headers.get('Location') ?? '';
  await happen(() => system.loginPage?.end(returnAddress));
  return returnAddress;
}

export const openTab = async (name: RegExp) => press(await screen.findByRole('tab', { name }));

/** Chooses an end of the journey on the home screen or over its trips. */
export async function choosePlace(end: RegExp, name: string) {
  await press(end);
  fireEvent.changeText(await screen.findByRole('searchbox'), name);
  await phone.wait(1000);
  await press(screen.getByText(name));
}

export const pay = () => press(/^Pay €/);

/** On a checkout without a way to pay: chooses one of the provider's, and pays with it. */
export async function payWith(method: string) {
  await press(await screen.findByRole('checkbox', { name: /^I accept the/ }));
  await pay();
  await press(new RegExp(`^Payment method ?${method}$`));
  await pay();
}

/**
 * Where the provider's page goes. A phone asks first, tells of a page of its own as it begins to load, and then of the
 * page on show, whichever that is, as soon as it has loaded.
 */
export function pageGoesTo(address: string) {
  const page = webPage();
  if (ended.has(page)) throw new Error('The page is white');
  const isPage = address.startsWith('http');
  return happen(() => {
    tellWebPage('onShouldStartLoadWithRequest', address, page);
    if (isPage) tellWebPage('onLoadingStart', address, page);
    tellWebPage('onLoadingFinish', isPage ? address : page.props.newSource.uri, page);
  });
}
