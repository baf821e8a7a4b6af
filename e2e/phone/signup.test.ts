import { fireEvent, screen } from '@testing-library/react-native';
import { accountWithEmail } from '../../sandbox/profile/accounts';
import { travellers } from '../../sandbox/profile/travellers';
import { happen, heading, isAndroid, phone, press, sandbox, startAtHome, system } from './kit';

const email = 'ulke@post.example';
const unexpected = 'Unexpected problem. Try again later.';
const confirm = (id: string) =>
  phone.openLink(`velmora://api/MyAccount/ConfirmUserSubscription?clientId=${id}`);

/** An iPhone's picker stands in the form; Android's is a dialog that has to be opened. */
async function answerDatePicker(event: 'valueChange' | 'dismiss', date?: Date) {
  if (isAndroid) await press('Date of birth');
  await happen(() => fireEvent(screen.getByTestId('dateTimePicker'), event, {}, date));
}

test("a child signs up after a question, and the mail's link confirms the account", async () => {
  await startAtHome();
  await phone.openLink('velmora://auth/signup');
  const texts = {
    'First name': 'Ulke',
    'Last name': 'Dravenne',
    Email: email,
    Password: 'a',
    'Confirm password': 'a',
  };
  for (const [name, text] of Object.entries(texts)) {
    fireEvent.changeText(await screen.findByPlaceholderText(name), text);
  }
  await press(screen.getByRole('radio', { name: 'Ms.' }));
  const agreement = screen.getByRole('checkbox', { name: /^I agree to the terms .* privacy policy of/ });
  await press(agreement);
  await happen(() => fireEvent(agreement, 'accessibilityAction', { nativeEvent: { actionName: 'terms' } }));
  expect(system.opened).toEqual([expect.stringContaining('/en/travel-conditions')]);
  await phone.returnToApp();

  await answerDatePicker('dismiss');
  await press('Create an account');
  expect(system.alerts.pop()?.message).toBe('Please check and enter all required fields.');
  expect(screen.getByText('Please enter your date of birth.')).toBeOnTheScreen();

  await answerDatePicker('valueChange', new Date(2020, 1, 29, 23, 30));
  await press('Create an account');
  await press('Create an account');
  expect(system.alerts).toHaveLength(1);
  await phone.answerAlert(system.alerts[0]?.title ?? '', 'Confirm');
  await heading('Account created');
  expect(accountWithEmail(email)).toMatchObject({ isConfirmed: false, user: { birthdate: '2020-02-29' } });

  const [mail] = await sandbox.readMails();
  await phone.openLink(mail?.link ?? '');
  await heading('Account activated');
  expect(accountWithEmail(email)?.isConfirmed).toBe(true);
  await press('Close');
  await heading('My ORVEL');
});

test('a second link on the open screen is sent too, and does not pass for the first', async () => {
  await startAtHome();
  await confirm(travellers.withOneCard.id);
  await heading('Account activated');

  await confirm('1');
  await heading('Activating your account');
  expect(system.alerts).toEqual([expect.objectContaining({ title: expect.stringMatching(/account/) })]);
  expect(screen.getByText(unexpected)).toBeOnTheScreen();
  expect(screen.queryByRole('button', { name: 'Log in' })).toBeNull();
});

test('a link that failed can be opened again, and one that worked is sent once', async () => {
  await startAtHome();
  const { fetch } = globalThis;
  let requests = 0;
  globalThis.fetch = async (url, options) => {
    if (!String(url).includes('/profile/') || ++requests > 1) return fetch(url, options);
    throw new TypeError('Network request failed');
  };
  await confirm(travellers.withOneCard.id);
  await heading('Activating your account');
  expect(screen.getByText(unexpected)).toBeOnTheScreen();

  await confirm(travellers.withOneCard.id);
  await heading('Account activated');
  await confirm(travellers.withOneCard.id);
  expect(requests).toBe(2);
});

test.each([
  ['stalls', () => new Promise<never>(() => {}), unexpected, 1],
  [
    'says no',
    async () => Response.json({ data: { result: { success: false } } }),
    'Email confirmation failed.',
    0,
  ],
])(
  'a confirmation whose service %s ends in a message, and closes to where its link came',
  async (_, answer, message, alerts) => {
    await startAtHome();
    const { fetch } = globalThis;
    globalThis.fetch = (url, options) => (String(url).includes('/profile/') ? answer() : fetch(url, options));
    await confirm(travellers.withOneCard.id);
    await phone.wait(11_000);

    await heading('Activating your account');
    expect(screen.getByText(message)).toBeOnTheScreen();
    expect(system.alerts).toHaveLength(alerts);
    await press('Close');
    await heading('Shortcuts to your places');
  },
);
