import { navigate } from '../../src/navigation/actions';
import { happen, heading, logIn, phone, press, startAtHome } from './kit';

test.each([
  ['the back button', () => press('Back')],
  ["Android's back", () => phone.pressBack()],
  ['a login', () => logIn()],
])('%s leads from the login to the purchases that opened it', async (_, leave) => {
  await startAtHome();
  await phone.openLink('velmora://purchases');
  const opening = navigate('AccountLogin', { from: 'PurchasesOverview' });
  await happen(() => require('@/store/root/store').store.dispatch(opening));
  await heading('Account login');
  await leave();
  expect(await heading('Purchases')).toBeOnTheScreen();
});
