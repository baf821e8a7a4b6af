import { screen } from '@testing-library/react-native';
import { zoneCodes } from '../../sandbox/vouchers/codes';
import { heading, isAndroid, logIn, phone, press, startAtHome } from './kit';

test('a claimed voucher leads on to the purchases, and never back to the claim', async () => {
  await startAtHome();
  await phone.openLink(`velmora://voucher?voucherId=${zoneCodes.free}`);
  await heading('Claim voucher');
  await press(/^Add to/);
  await phone.answerAlert('Please log in', 'Ok');
  await heading('Redeem voucher');
  await logIn();
  await press(/^Add to/);
  await heading('We are claiming your voucher');
  if (isAndroid) await phone.pressBack();
  expect(screen.queryByRole('header', { name: 'Claim voucher' })).toBeNull();
  await heading('Voucher succesfully claimed');
  await (isAndroid ? phone.pressBack() : press('Close'));
  expect(await heading('Purchases')).toBeOnTheScreen();
});
