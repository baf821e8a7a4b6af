import { answer } from '../answer';
import { stations } from '../network/stations';
import { setSituations } from '../situations';

type Entry = Record<string, string | undefined>;

async function ask(path: string, query: Record<string, string | undefined>) {
  const address = `http://localhost${path}?${new URLSearchParams(query as Record<string, string>)}`;
  return (await answer(new Request(address, { headers: { 'X-API-KEY': 'key' } }))).json();
}

const board = async (query: string, UicCode: string, FromDate: string): Promise<Entry[]> =>
  (await ask('/stations/dacs', { query, UicCode, FromDate, Count: '100' })).entries;

afterEach(() => setSituations());

test.each([
  ['late and at another platform', { delay: 7, platform: '21' }, 'IC'],
  ['replaced by a bus', { delay: 7, replacedByBus: true }, 'BUS'],
  ['live at its arrivals alone', { delay: 7, liveAt: 'arrivals' }, 'IC'],
] as const)('the planner tells the same of a train that is %s', async (_, news, kind) => {
  setSituations({ trains: { IC2104: news } });
  const entries = await board('DeparturesApp', stations.Naskerra.code, '2031-04-09 06:00:00');
  const entry = entries.find(({ TrainNumber }) => TrainNumber === '2104') ?? {};
  const [date, time] = entry.PlannedDeparture?.split(' ') ?? [];
  const { Trip } = await ask('/planner/journey', {
    trainFilter: `${entry.CommercialType}2104`,
    originExtId: entry.UicCode,
    destExtId: entry.Destination1UicCode,
    date,
    time,
  });
  const { Origin } = Trip[0].LegList.Leg[0];
  expect(entry.CommercialType).toBe(kind);
  expect([entry.PlannedDeparture, entry.ExpectedDeparture, entry.Platform]).toEqual([
    `${Origin.date} ${Origin.time}`,
    Origin.rtTime && `${Origin.rtDate} ${Origin.rtTime}`,
    Origin.rtTrack ?? Origin.track,
  ]);
});

test.each([
  ['DeparturesApp', 'PlannedDeparture', '0', 'Origin'],
  ['ArrivalsApp', 'PlannedArrival', '1', 'Destination'],
] as const)(
  'the runs of a bus have one number, and are told apart by time (%s)',
  async (query, planned, searchForArrival, end) => {
    const campus = stations['Zevrany-Universiteit'].code;
    const entries = await board(query, campus, '2031-04-09 08:00:00');
    const bus = entries.filter(({ TrainNumber }) => TrainNumber === '5')[3];
    const [date, time] = bus?.[planned]?.split(' ') ?? [];
    const { Trip } = await ask('/planner/journey', {
      trainFilter: 'BUS5',
      originExtId: bus?.Origin1UicCode ?? campus,
      destExtId: bus?.Destination1UicCode ?? campus,
      date,
      time,
      searchForArrival,
    });
    expect(Trip[0].LegList.Leg[0][end]).toMatchObject({ date, time });
  },
);

test("a small terminus lists a day's arrivals, none of which leaves again", async () => {
  const entries = await board('ArrivalsApp', stations['Quelmar-Strand'].code, '2031-04-09 20:00:00');
  expect(entries.at(-1)?.PlannedArrival).toMatch(/^2031-04-10/);
  expect(entries.filter((entry) => entry.PlannedDeparture)).toEqual([]);
  expect(entries.filter((entry) => entry.CommercialType === 'SERV')).toHaveLength(1);
});
