import { fireEvent, screen } from '@testing-library/react-native';
import { happen, heading, isAndroid, logIn, phone, press, startAtHome } from './kit';

const link = 'velmora://purchases/purchase?departure=7730001&destination=7740001';

const amountOf = async (name: RegExp) => (await screen.findByLabelText(name)).props.accessibilityValue.now;
const goBack = () => (isAndroid ? phone.pressBack() : press('Back'));

beforeEach(startAtHome);

test('the options open over the products, and the way back asks first', async () => {
  await press(await screen.findByRole('tab', { name: /Purchases/ }));
  await press('New purchase');
  await press(/^2nd class,Single/);
  await press(await screen.findByRole('radio', { name: 'First class' }));
  await press('Done');
  await screen.findByRole('button', { name: /^1st class,Single/ });

  await goBack();
  await phone.answerAlert('Are you sure?', 'No');
  await heading('New Purchase');
  await goBack();
  await phone.answerAlert('Are you sure?', 'Yes');
  await heading('Purchases');
});

test('a link that meets an open purchase begins anew, and the next morning sells for that day', async () => {
  await phone.openLink(`${link}&products=000`);
  expect(await amountOf(/^Standard ticket\./)).toBe(1);
  await phone.openLink(`${link}&products=089,089`);
  expect(await amountOf(/^Pet ticket\./)).toBe(2);
  expect(await amountOf(/^Standard ticket\./)).toBe(0);

  await phone.leaveApp();
  jest.setSystemTime(new Date(2031, 3, 10, 7));
  await phone.returnToApp();
  await screen.findByText('Departs on 10/04/2031');
  expect(await amountOf(/^Pet ticket\./)).toBe(2);
  expect(screen.getByRole('button', { name: 'View basket' })).toBeEnabled();
});

/** An iPhone closes a screen by a swipe unless it is switched off there. */
const canBeSwiped = () =>
  require('@/navigation/root/middleware').drawnNavigator.getCurrentOptions().gestureEnabled !== false;

test("a companion's name that is being typed is dropped by no way back without a question", async () => {
  await phone.openLink(`${link}&products=000`);
  await press('View basket');
  await logIn();
  await press("Edit passenger's name");
  const firstName = await screen.findByLabelText(/^First name/);
  expect(canBeSwiped()).toBe(true);

  await happen(() => fireEvent.changeText(firstName, 'Anke'));
  expect(canBeSwiped()).toBe(false);
  await (isAndroid ? phone.pressBack() : press('Close'));
  await phone.answerAlert('Are you sure?', 'No');
  await press('Submit');
  await screen.findByText(/^Anke Oskander/);
});
