import { screen } from '@testing-library/react-native';
import { choosePlace, heading, isAndroid, phone, press, system, tripRows } from './kit';

const goBack = () => (isAndroid ? phone.pressBack() : press(/^(Back|JOURNEY)$/));

test("from the first start to a train's run and back, and the next start knows the traveller", async () => {
  await phone.start();
  await heading('Welcome');
  await phone.answerQuestion('notifications', 'allow');
  await press('Continue');

  await choosePlace(/^From:/, 'Naskerra');
  await choosePlace(/^To:/, 'Zevrany');
  const [, secondTrip] = await tripRows();
  expect(secondTrip).toHaveTextContent(/08:06.*09:01/);

  await press(screen.getByText('08:06'));
  await press(/^IC 2311 to/);
  await heading('IC 2311');
  expect(await screen.findByText('Cazumère')).toBeOnTheScreen();

  await goBack();
  expect(await screen.findByText('Buy a ticket')).toBeOnTheScreen();
  await goBack();
  await tripRows();
  await press('Back');
  await heading('Shortcuts to your places');
  if (isAndroid) {
    await phone.pressBack();
    await phone.answerAlert('Exit the app?', 'Ok');
  } else await phone.leaveApp();
  expect(system.appState).toBe('background');

  await phone.start();
  await phone.wait(1000);
  await press(/^To:/);
  await heading('Recent searches');
});
