import { screen } from '@testing-library/react-native';
import { heading, openTab, phone, startAtHome } from './kit';

const search = (time: string) => `velmora://query?departure=Naskerra&destination=Zevrany&time=${time}`;

beforeEach(startAtHome);

test('an activity that is made anew follows its own link, and the back button still asks', async () => {
  await phone.start(search('09:00'));
  await screen.findByText('09:06');

  await phone.remakeActivity(search('15:00'));
  expect(await screen.findByText('15:06')).toBeOnTheScreen();

  await phone.pressBack();
  await heading('Shortcuts to your places');
  await phone.pressBack();
  await phone.answerAlert('Exit the app?', 'Cancel');
});

test('without a link, the traveller is where they were, with their search', async () => {
  await phone.openLink(search('09:00'));
  await screen.findByText('09:06');

  await phone.remakeActivity();
  expect(await screen.findByText('09:06')).toBeOnTheScreen();
  expect(screen.getByRole('button', { name: 'To: Zevrany' })).toBeOnTheScreen();
});

test('its link to a trip starts a purchase, which still asks before it is left after the next change', async () => {
  await phone.remakeActivity('velmoramobileapp://routeplanner/trip/12');
  await heading('New Purchase');
  await phone.remakeActivity();
  await phone.pressBack();
  await phone.answerAlert('Are you sure?', 'No');
  await heading('New Purchase');
});

test.each([0, 50, 300, 5000, Infinity])(
  'all tabs and the back button work when the old window ends after %d ms',
  async (ms) => {
    await phone.remakeActivity(undefined, ms);
    await phone.wait(6000);
    await openTab(/Stations/);
    expect(await screen.findByText('Nearby')).toBeOnTheScreen();
    await phone.pressBack();
    await heading('Shortcuts to your places');
  },
);
