import { inspect } from 'node:util';
import { fireEvent, screen } from '@testing-library/react-native';
import { examplePassword } from '../../sandbox/profile/travellers';
import { heading, logIn, phone, press, sandbox, startAtHome, system } from './kit';

const newPassword = 'slow night train';

function fill(name: string, text: string) {
  fireEvent.changeText(screen.getByPlaceholderText(name), text);
}

/** Presses the button, and answers what the alert says. */
async function refused() {
  await press('Change password');
  const { title, message } = system.alerts.pop() ?? {};
  return message ?? title;
}

test('a password is changed after three failures, and nothing logs or reports it', async () => {
  await startAtHome();
  await phone.openLink('velmora://auth/login');
  await logIn();
  await press('View my account');
  await press('Change password');
  await heading('Change password');
  fill('Current password', newPassword);
  fill('New password', newPassword);
  fill('Confirm new password', newPassword);
  expect(await refused()).toBe('Incorrect e-mail or password ');

  fill('Current password', examplePassword);
  await phone.setOnline(false);
  expect(await refused()).toBe('No internet connection');
  await phone.setOnline(true);

  const { fetch } = globalThis;
  const repeatRequest = async (body: unknown) =>
    Response.json({ errors: [{ message: `Invalid: ${body}` }] }, { status: 400 });
  globalThis.fetch = (url, options) =>
    String(url).includes('/profile/') ? repeatRequest(options?.body) : fetch(url, options);
  expect(await refused()).toBe('Your password could not be changed.');
  globalThis.fetch = fetch;

  await press('Change password');
  expect(await screen.findByText(/^Your password has been changed/)).toBeOnTheScreen();
  await press('Close');
  await heading('My ORVEL');
  await phone.wait(1000);
  expect(screen.queryByDisplayValue(newPassword, { includeHiddenElements: true })).toBeNull();

  const reported = await Promise.all(['analytics', 'crashReporting'].map(sandbox.readLog));
  expect(reported.join()).toContain('MYORVEL_CHANGE_PASSWORD_ERROR');
  const logged = inspect(jest.mocked(console.log).mock.calls, { depth: null, maxArrayLength: null });
  for (const password of [examplePassword, newPassword]) {
    expect([reported, logged, system.requests].join()).not.toContain(password);
  }
});
