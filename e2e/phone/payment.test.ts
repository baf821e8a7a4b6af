import { inspect } from 'node:util';
import { fireEvent, screen } from '@testing-library/react-native';
import { testCards } from '../../sandbox/payments/testCards';
import {
  endWebPage,
  happen,
  heading,
  logIn,
  pageGoesTo,
  pay,
  payWith,
  phone,
  press,
  sandbox,
  startAtHome,
  system,
  warnings,
  webPage,
} from './kit';

const returnLink = 'com.velmora.app://payment';

const panel = () => screen.queryByText('You are redirected');
const lastOpened = () => system.opened.at(-1) ?? '';
const paymentStatuses = async () => (await sandbox.readPayments()).map(({ status }) => status);
const cancellations = async () => (await sandbox.readOrders()).map((order) => order.cancellations);

async function expectThanks() {
  await phone.wait(10_000);
  await heading('Thank you for your purchase!');
  expect(panel()).toBeNull();
}

async function openCheckout() {
  await phone.openLink('velmora://purchases/purchase?departure=7730001&destination=7740001&products=000');
  await screen.findByLabelText(/^Standard ticket\./);
  await press('View basket');
}

async function typeCard(number: string) {
  // A phone's number pad has no key that leaves the last field.
  for (const [name, text] of Object.entries({ 'Card number': number, 'Expiry date': '1299', CVC: '737' })) {
    await happen(() => fireEvent(screen.getByLabelText(name), 'focus'));
    await happen(() => fireEvent(screen.getByLabelText(name), 'change', { nativeEvent: { text } }));
  }
}

beforeEach(async () => {
  await startAtHome();
  await phone.openLink('velmora://auth/login');
  await logIn();
  await openCheckout();
});

test('a card is typed and saved, its token alone is kept, and it pays again after a restart', async () => {
  await payWith('Aurelo');
  await press(await screen.findByRole('checkbox', { name: /^I authorise/ }));
  await typeCard(testCards.plain);
  await pay();
  await expectThanks();

  await phone.start();
  await openCheckout();
  await press(await screen.findByRole('checkbox', { name: /^I accept the/ }));
  await pay();
  await expectThanks();
  expect(await paymentStatuses()).toEqual(['CAPTURED', 'CAPTURED']);

  const [{ token = 'none' } = {}] = await sandbox.readPayments();
  const keychain = [...system.keychain.values()].join();
  const reported = await Promise.all(['analytics', 'crashReporting'].map(sandbox.readLog));
  const told = [
    reported,
    inspect(jest.mocked(console.log).mock.calls, { depth: null, maxArrayLength: null }),
  ].join();
  expect(keychain).toContain(token);
  expect(told).not.toContain(token);
  expect([keychain, told, system.requests].join()).not.toMatch(/9771 ?0000 ?0000 ?1113|["']737["']/);
});

test('the status says thanks only once the ticket is on the phone', async () => {
  await sandbox.setSituations({ order: 'ticketsListedLate', orderSeconds: 0 });
  await payWith('Girolane');
  await heading('Please confirm');
  await pageGoesTo(await sandbox.pressOnPaymentPage('confirm'));
  await phone.wait(10_000);
  expect(await sandbox.readOrders()).toMatchObject([{ status: 'READY' }]);
  expect(screen.getByText('Generating your order')).toBeOnTheScreen();
  await phone.wait(10_000);
  await expectThanks();
});

test('the bank app is awaited until the traveller has confirmed there, also at a second attempt', async () => {
  await payWith('Zelvo Pay');
  expect(system.opened).toEqual([expect.stringMatching(/^sandboxpay:/)]);

  await phone.returnToApp();
  await phone.wait(10_000);
  expect(panel()).toBeOnTheScreen();
  await press('Open again');
  expect(system.opened).toEqual([lastOpened(), lastOpened()]);

  await sandbox.answerInBankApp(lastOpened(), 'cancel');
  await phone.returnToApp();
  await phone.answerAlert('Unable to continue your payment. Please try again.', 'OK');

  await pay();
  await sandbox.answerInBankApp(lastOpened());
  await phone.returnToApp();
  await expectThanks();
  expect(await paymentStatuses()).toEqual(['CANCELLED', 'CAPTURED']);
});

test('back does nothing while the payment runs, but closes the panel, which leaves the order open', async () => {
  await sandbox.setSituations({ services: { sales: 'slow' } });
  await payWith('Zelvo Pay');
  await phone.pressBack();
  expect(screen.getByText('Please, do not close the app.')).toBeOnTheScreen();

  await screen.findByText('You are redirected');
  await phone.returnToApp();
  await phone.pressBack();
  await heading('Awaiting payment');
  expect(panel()).toBeNull();

  await sandbox.answerInBankApp(lastOpened());
  await expectThanks();
  expect(await cancellations()).toEqual([0]);
});

test("the provider's page hands over to the bank that the app knows, and its return link ends the payment", async () => {
  await payWith('Brenmoor Bank');
  await heading('Please confirm');
  await pageGoesTo('about:srcdoc');
  const link = await sandbox.pressOnPaymentPage('bankApp');
  await pageGoesTo(link);
  expect([system.opened, system.webPageLoads]).toEqual([[link], [true, false]]);
  expect(panel()).toBeOnTheScreen();

  await sandbox.answerInBankApp(link);
  await phone.openLink(returnLink);
  await expectThanks();
});

test('over another bank app the page stays, and back asks before it cancels', async () => {
  await payWith('Purselle');
  await heading('Please confirm');
  const link = await sandbox.pressOnPaymentPage('bankApp');
  await pageGoesTo(link);
  expect(system.opened).toEqual([link]);

  // Anybody may send that link: it proves nothing.
  await phone.openLink(returnLink);
  expect(panel()).toBeOnTheScreen();
  await phone.pressBack();
  expect(panel()).toBeNull();
  await pageGoesTo(link);
  expect(system.opened).toEqual([link, link]);
  await phone.returnToApp();
  await phone.pressBack();
  await phone.pressBack();
  await phone.answerAlert('Are you sure?', 'Keep waiting');

  await sandbox.answerInBankApp(link);
  await phone.openLink(returnLink);
  await expectThanks();
  expect(await cancellations()).toEqual([0]);
});

test("a card's own bank app opens, whichever it is, and its page is in sight at the return", async () => {
  await payWith('Aurelo');
  await typeCard(testCards.confirmed);
  await pay();
  await heading('Please confirm');
  const link = await sandbox.pressOnPaymentPage('bankApp');
  const [bank = '', place] = link.split(':');

  for (const noApp of ['velmora://purchases', `${bank}:confirm`, 'file:///confirm']) await pageGoesTo(noApp);
  system.missingApps.add(bank);
  await pageGoesTo(link);
  expect([system.opened, system.alerts]).toEqual([[], []]);
  system.missingApps.clear();

  // The last one is the bank for which the app watches.
  const ofAndroid = `intent:${place}#Intent;scheme=${bank};component=other/.Part;end`;
  for (const asked of [link, ofAndroid, `sandboxbank:${place}`]) {
    expect(panel()).toBeNull();
    await pageGoesTo(asked);
    await phone.returnToApp();
    await phone.wait(1000);
    await heading('Please confirm');
  }
  expect(system.opened).toEqual([link, link, `sandboxbank:${place}`]);

  await sandbox.answerInBankApp(link);
  await pageGoesTo(returnLink);
  await expectThanks();
  expect(await cancellations()).toEqual([0]);
});

test('a refusal that comes while the traveller is elsewhere is told at the return', async () => {
  await payWith('Aurelo');
  await typeCard(testCards.refused);
  await sandbox.setSituations({ services: { payments: 'slow' } });
  await pay();
  await phone.leaveApp();
  await phone.wait(20_000);
  expect(system.alerts).toEqual([]);
  await phone.returnToApp();
  await phone.answerAlert('Payment failure', 'Ok');
  await heading('Checkout');
});

test('a page that a phone short of memory has ended begins anew once the traveller is back', async () => {
  await payWith('Girolane');
  await heading('Please confirm');
  await phone.leaveApp();
  const ended = webPage();
  const isNew = () => webPage() !== ended;
  await endWebPage();
  await phone.wait(1000);
  expect(isNew()).toBe(false);
  await phone.returnToApp();
  expect(isNew()).toBe(true);
  await pageGoesTo(await sandbox.pressOnPaymentPage('confirm'));
  await expectThanks();
});

test('a page that a broken connection keeps away says so, and can be loaded again', async () => {
  await payWith('Girolane');
  await heading('Please confirm');
  const error = { code: -1009, description: 'The Internet connection appears to be offline.' };
  const event = { nativeEvent: error, persist: () => {}, isDefaultPrevented: () => false };
  await happen(() => webPage().props.onLoadingError(event));
  expect(warnings.splice(0)).toEqual([expect.stringContaining('error loading page')]);
  await press('Reload');
  expect(screen.queryByRole('button', { name: 'Reload' })).toBeNull();
  await pageGoesTo(await sandbox.pressOnPaymentPage('confirm'));
  await expectThanks();
});

test('a payment that the phone has cut short is continued on its page', async () => {
  await payWith('Girolane');
  await heading('Please confirm');
  await phone.start();

  await press(await screen.findByRole('tab', { name: /Purchases/ }));
  await press('Continue payment');
  await heading('Please confirm');
  await pageGoesTo(await sandbox.pressOnPaymentPage('confirm'));
  await expectThanks();
  expect(await paymentStatuses()).toEqual(['CAPTURED']);
});
