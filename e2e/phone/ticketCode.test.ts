import { screen } from '@testing-library/react-native';
import { travellers } from '../../sandbox/profile/travellers';
import { heading, logIn, phone, press, startAtHome, system } from './kit';

test('the screen is as bright as it can be while a code is enlarged and looked at', async () => {
  await startAtHome();
  await phone.openLink('velmora://auth/login');
  await logIn(travellers.withPasses);
  const usual = system.brightness;
  await press(await screen.findByRole('tab', { name: /Purchases/ }));
  const [code] = await screen.findAllByRole('button', { name: 'Ticket QR Code' });
  await press(code as NonNullable<typeof code>);
  expect(system.brightness).toBe(1);

  await phone.leaveApp();
  expect(system.brightness).toBe(usual);
  await phone.returnToApp();
  expect(system.brightness).toBe(1);

  await phone.pressBack();
  await heading('Purchases');
  expect(system.brightness).toBe(usual);
});
