import { fireEvent, screen } from '@testing-library/react-native';
import { happen, heading, isAndroid, phone, press, startAtHome, system } from './kit';

const rows = () =>
  screen
    .getAllByRole('button', { name: /^(Read|Unread)\. / })
    .map(({ props }) => props.accessibilityLabel.split('. ', 2).join(': '));

test('a message is read, followed and deleted, and without a connection the rest can still be read', async () => {
  await startAtHome();
  await phone.openLink('velmora://auth/login');
  await press('Messages');
  await press(/^Unread\. Night works/);
  await press('Delete');
  await heading('Messages');

  await press(/^Unread\. A day by the sea/);
  await press('More info');
  expect(system.opened).toEqual(['https://www.orvel.example/en/coast']);
  await phone.returnToApp();
  await (isAndroid ? phone.pressBack() : press('Back'));
  const left = ['Read: A day by the sea', 'Read: Welcome aboard'];
  expect(rows()).toEqual(left);

  await phone.wait(1000);
  await phone.setOnline(false);
  await phone.start('velmora://auth/login');
  await press('Messages');
  expect(rows()).toEqual(left);

  await press(/A day by the sea/);
  const unspoken = { includeHiddenElements: true };
  await happen(() => fireEvent(screen.getByTestId('headerImage', unspoken), 'error'));
  expect(screen.queryByTestId('headerImage', unspoken)).toBeNull();
  expect(screen.getByText(/^Leave the car at home/)).toBeOnTheScreen();
  expect(system.alerts).toEqual([]);
});

test('a message can be marked unread and opened again, and again', async () => {
  await startAtHome();
  await phone.openLink('velmora://auth/login');
  await press('Messages');
  for (let time = 1; time <= 3; time++) {
    await press(/^Unread\. A day by the sea/);
    await press('Mark as unread');
    await heading('Messages');
  }
});
