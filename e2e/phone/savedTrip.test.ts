import { screen } from '@testing-library/react-native';
import { phone, press, sandbox, startAtHome, system } from './kit';

const linkTo = (time: string, train: string, savedOn = '2031-04-01') =>
  `velmora://routeplanner/trip?reconCtx=${btoa(`${savedOn}|${time}|${train}~7730001~7710001`)}`;
const [early, late] = [linkTo('08:04', 'IC2112'), linkTo('08:34', 'IC2114')];

const departures = () => ['08:04', '08:34'].filter((time) => screen.queryByText(time));
const reconstructions = () => system.requests.filter((request) => request.includes('/journey/recon?'));

beforeEach(startAtHome);

test('a second link never shows the trip of the first, however the answers come', async () => {
  await phone.start(early);
  await screen.findByText('08:04');

  await sandbox.setSituations({ traffic: 'onTime', trains: { IC2114: { reconstruction: 'failing' } } });
  await phone.openLink(late);
  await screen.findByRole('button', { name: 'Reload' });
  expect(departures()).toEqual([]);

  await sandbox.setSituations({ traffic: 'onTime', services: { planner: 'slow' } });
  await phone.openLink(early);
  await sandbox.setSituations({ traffic: 'onTime' });
  await phone.openLink(late);
  await phone.wait(5000);
  expect(departures()).toEqual(['08:34']);
});

test("the same link a day later brings that day's run, and nothing else asks for it again", async () => {
  await phone.openLink(early);
  await press(/^IC 2112 to/);
  await phone.pressBack();
  await phone.leaveApp();
  await phone.wait(24 * 60 * 60_000);
  await phone.openLink(early);
  await screen.findByText('08:04');
  const days = reconstructions().map((request) => new URL(request).searchParams.get('date'));
  expect(days).toEqual(['2031-04-09', '2031-04-10']);
});

test("yesterday's run does not stand in for today's, and Reload asks for today's", async () => {
  const savedToday = linkTo('08:04', 'IC2112', '2031-04-09');
  await phone.openLink(savedToday);
  await screen.findByText('08:04');
  await phone.leaveApp();
  await phone.wait(24 * 60 * 60_000);
  await sandbox.setSituations({ reconstruction: 'failing' });
  await phone.openLink(savedToday);
  expect(departures()).toEqual([]);

  await press('Reload');
  expect(reconstructions().at(-1)).toContain('date=2031-04-10');
});

test('the trip is kept fresh on the way while it is open, and forgotten after the back button', async () => {
  await phone.openLink(early);
  await screen.findByText('08:04');
  await phone.leaveApp();
  await phone.wait(15 * 60_000);
  await sandbox.setSituations({ traffic: 'onTime', trains: { IC2112: { delay: 7 } } });
  await phone.returnToApp();
  await screen.findAllByText('+7');
  expect(reconstructions()).toHaveLength(2);

  await phone.pressBack();
  await phone.wait(1000);
  await sandbox.setSituations({ services: { planner: 'slow' } });
  await phone.openLink(early);
  expect(departures()).toEqual([]);
});
