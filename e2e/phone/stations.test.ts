import { screen } from '@testing-library/react-native';
import { heading, isAndroid, openTab, phone, press, startAtHome, system } from './kit';

const trains = () => screen.findAllByTestId('stations.board.train');

test('the position is watched only while the nearby stations are in sight', async () => {
  await startAtHome();
  expect(phone.isPositionWatched()).toBe(false);
  await openTab(/Stations/);
  await screen.findByRole('button', { name: 'Oscavelle-Central' });
  await phone.moveTo({ ...system.position, longitude: system.position.longitude - 1 });
  await screen.findByRole('button', { name: 'Quelmar' });

  for (const [leave, comeBack] of [
    [phone.leaveApp, phone.returnToApp],
    [() => openTab(/Home/), () => openTab(/Stations/)],
    [() => press('Quelmar'), isAndroid ? phone.pressBack : () => press('Back')],
  ] as const) {
    await leave();
    expect(phone.isPositionWatched()).toBe(false);
    await comeBack();
    expect(phone.isPositionWatched()).toBe(true);
  }
});

test('a link that meets an open board opens it afresh, and a train leads on and back', async () => {
  await startAtHome();
  await phone.openLink('velmora://stboard?stationName=Quelmar&dacActive=ARRIVALS&journeyTime=14:30:00');
  await screen.findByText('Time: 09/04/2031 14:30');
  await trains();

  await phone.openLink('velmora://stboard?stationName=Quelmar');
  await heading('Trains to: ');
  await screen.findByText('Time: 09/04/2031 07:55');
  const [first] = await trains();
  if (first) await press(first);
  await heading('Journey info');
  await (isAndroid ? phone.pressBack() : press('Back'));
  await heading('Quelmar');
});
