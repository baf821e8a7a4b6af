import { StackActions } from '@react-navigation/native';
import { screen } from '@testing-library/react-native';
import { navigate } from '../../src/navigation/actions';
import { happen, heading, logIn, phone, press, startAtHome } from './kit';

const go = (action: ReturnType<typeof navigate>) =>
  happen(() => require('@/store/root/store').store.dispatch(action));

/** The library closes the screen by itself, and tells of it afterwards. */
const swipeBack = () =>
  happen(() => require('@/navigation/root/middleware').drawnNavigator.dispatch(StackActions.pop()));

const openResetForm = async () => press(await screen.findByRole('link', { name: 'Reset your password' }));

beforeEach(startAtHome);

test.each([
  ['the back button', () => press('Back')],
  ["Android's back", () => phone.pressBack()],
  ['a swipe', swipeBack],
  ['a login', () => logIn()],
])('%s leads from the login to the purchases that opened it', async (_, leave) => {
  await phone.openLink('velmora://purchases');
  await go(navigate('AccountLogin', { from: 'PurchasesOverview' }));
  await heading('Account login');
  await leave();
  expect(await heading('Purchases')).toBeOnTheScreen();
});

test.each([
  ['Account login', navigate('AccountLogin', { from: 'PurchasesOverview' })],
  ['Redeem voucher', navigate('VoucherLogin')],
])(
  'a swipe leads from the form behind "%s" back to that, where nobody has begun a purchase',
  async (title, opening) => {
    await go(opening);
    await heading(title);
    await openResetForm();
    await screen.findByText('Forgot your password?');
    await swipeBack();
    expect(await heading(title)).toBeOnTheScreen();
    expect(screen.queryByText('Forgot your password?')).toBeNull();
  },
);
