import { answer } from './answer';
import { momentOf } from './clock';
import { live } from './timetable/live';
import { runsOn } from './timetable/runs';

const ask = (method: string, path: string, body?: unknown) =>
  answer(new Request(`http://localhost${path}`, { method, body: body ? JSON.stringify(body) : undefined }));

const read = async (path: string) => (await ask('GET', path)).json();

beforeEach(() => ask('POST', '/reset'));

it("shows a situation in the train's live data until it is reset", async () => {
  const day = '2031-04-09';
  const seen = () => {
    const run = runsOn(day).find(({ name }) => name === 'IC2104');
    if (!run) throw new Error('IC2104 is not in the timetable');
    // The evening before, so that no chance delay is known yet.
    const { cancelled, stops } = live(run, momentOf('2031-04-08', '20:00'));
    return {
      cancelled,
      minutesLate: stops.map((stop) => (stop.expectedDeparture - stop.departure) / 60_000),
      platformChanged: stops.some((stop) => stop.expectedPlatform !== stop.platform),
    };
  };
  const asPlanned = seen();
  expect(asPlanned).toEqual({ cancelled: false, minutesLate: Array(8).fill(0), platformChanged: false });

  await ask('PUT', '/situations', { trains: { IC2104: { delay: 7, platform: '21', cancelled: true } } });
  expect(seen()).toEqual({ cancelled: true, minutesLate: Array(8).fill(7), platformChanged: true });

  await ask('POST', '/reset');
  expect(seen()).toEqual(asPlanned);
});

it('keeps what is put into the remote configuration, and takes texts only', async () => {
  await ask('PUT', '/remote-config', { FEATURE_VOUCHER_ENABLED: 'false' });
  expect((await ask('PUT', '/remote-config', { QUAREL_TIMEOUT_MS: 500 })).status).toBe(400);
  expect(await read('/remote-config')).toEqual({ FEATURE_VOUCHER_ENABLED: 'false' });

  await ask('POST', '/reset');
  expect(await read('/remote-config')).toEqual({});
});

it('lists what was reported to each outside service', async () => {
  await ask('POST', '/log/analytics', { event: 'Splash' });
  await ask('POST', '/log/crash-reports', { message: 'Oh dear' });
  expect(await read('/log/analytics')).toEqual([{ event: 'Splash' }]);

  await ask('DELETE', '/log/analytics');
  expect(await read('/log/analytics')).toEqual([]);
  expect(await read('/log/crash-reports')).toHaveLength(1);
});

it('lets one service fail and leaves the others alone', async () => {
  await ask('PUT', '/situations', { services: { 'remote-config': 'failing' } });
  expect((await ask('GET', '/remote-config')).status).toBe(500);
  expect((await ask('GET', '/log/analytics')).status).toBe(200);

  await ask('PUT', '/situations', { services: { 'remote-config': 'unreachable' } });
  expect((await ask('GET', '/remote-config')).type).toBe('error');
});

it.each([
  { payment: 'refuzed' },
  { services: { planer: 'slow' } },
  { trains: null },
  { trains: { IC2104: { late: 7 } } },
  { weather: 'snow' },
])('refuses the unknown situation %j', async (wanted) => {
  const before = await read('/situations');
  expect((await ask('PUT', '/situations', wanted)).status).toBe(400);
  expect(await read('/situations')).toEqual(before);
});
