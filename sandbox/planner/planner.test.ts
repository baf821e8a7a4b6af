/*
 * Tests the planner from the outside: each request goes through the same answer function, with its
 * address, query and headers, and the checks are made on the JSON that comes back. Delays,
 * cancellations and refusals are brought about through setSituations, which is shared state, so a
 * test sets its situation before it asks. Expected trains and times are those of the sandbox's own
 * timetable and have to change along with it.
 */
import { answer } from '../answer';
import { setSituations } from '../situations';

type End = Partial<Record<'name' | 'extId' | 'date' | 'time' | 'rtTime' | 'track' | 'rtTrack', string>>;
type Leg = { type: string; Origin: End; Destination: End; Product?: { name: string } };
type Trip = { ctxRecon: string; LegList: { Leg: Leg[] } };
type Query = Record<string, string>;

/**
 * The key is sent unless a test passes headers of its own; the last test passes none to be
 * refused.
 */
const ask = (path: string, query: Query, headers: Query = { 'X-API-KEY': 'key' }) =>
  answer(new Request(`http://localhost/planner${path}?${new URLSearchParams(query)}`, { headers }));

/**
 * The status is dropped, so a refusal comes back as its JSON like any other answer. Tests that
 * care about the status use ask.
 */
const read = async (path: string, query: Query) => (await ask(path, query)).json();

const wednesday = { date: '2031-04-09', time: '08:00:00', lang: 'nl' };

/**
 * The query is spread last, so a test can replace the date, time or language of the usual
 * Wednesday.
 */
const search = (query: Query): Promise<{ Trip: Trip[]; scrB: string; scrF: string }> =>
  read('/journey', { ...wednesday, ...query });

const between = (originExtId: string, destExtId: string) => ({ originExtId, destExtId, products: '116' });

const fromQuelmar = between('7730001', '7710001');
const coastToHarbour = between('7730002', '7720002');
const airportToNaskerra = { ...between('7710004', '7730003'), economic: '1' };
const toAnAddress = { originExtId: '7710001', destId: 'A=2@O=Tessimarweg 15, Zevrany@L=980100005@' };

const firstTrip = async (query: Query) => (await search(query)).Trip[0] as Trip;

/**
 * Gives the planned departure, then each leg by its product's name, or by its type where it has
 * none: "08:06, IC  2311, TRSF, IC  2411". The names hold two spaces, which the expected texts
 * must keep.
 */
const inShort = ({ LegList: { Leg } }: Trip) =>
  [Leg[0]?.Origin.time?.slice(0, 5), ...Leg.map(({ Product, type }) => Product?.name ?? type)].join(', ');

beforeEach(() => setSituations({ traffic: 'onTime' }));

// The order of the ids counts: the station comes before the city stop of the same name. A plus
// sign is part of a word, so "quelmar+strand" does not fall apart into two words and finds
// nothing.
it.each([
  ['pevarin', ['007720003']],
  ['OSCAVELLE central', ['007710001', '510001']],
  ['tiramond-hav', ['007720002', '520002']],
  ['quendrel', ['ADR']],
  ['quelmar+strand', []],
  [' ', []],
])('finds the places called "%s"', async (input, expected) => {
  const found = (await read('/location/name', { input })).stopLocationOrCoordLocation;
  type Entry = { StopLocation?: End; CoordLocation?: { type: string } };
  expect(found.map((entry: Entry) => entry.StopLocation?.extId ?? entry.CoordLocation?.type)).toEqual(
    expected,
  );
});

// Some rows differ from a neighbour in one wish only. With 15 minutes to change, the 08:06 gives
// way to a direct train at 08:28, and with walking set to 0 the same address is reached by
// bicycle. The filter for IC2104 finds a train that left before 08:00, because it takes the
// nearest run and not the next.
it.each<[string, Query, string]>([
  ['a direct train', fromQuelmar, '08:04, IC  2112'],
  ['an arrival', { ...fromQuelmar, searchForArrival: '1', time: '08:55:00', numF: '1' }, '08:04, IC  2112'],
  ['a change', between('7730003', '7740001'), '08:06, IC  2311, TRSF, IC  2411'],
  ['time to change', { ...between('7730003', '7740001'), minChangeTime: '15' }, '08:28, IC  2112'],
  [
    'a train next door, by way of another country',
    between('7760004', '7740003'),
    '08:02, WALK, IC  2502, TRSF, IC  2117',
  ],
  ['a walk at the end', toAnAddress, '08:09, IC  2409, WALK'],
  ['a bicycle', { ...toAnAddress, destWalk: '0', destBike: '1,,6000' }, '08:09, IC  2409, BIKE'],
  [
    'a position far away',
    { originCoordLat: '10', originCoordLong: '10', destExtId: '7740001' },
    '08:03, WALK, IC  2409',
  ],
  ['one train', { ...fromQuelmar, trainFilter: 'IC2104' }, '06:04, IC  2104'],
])('plans with %s', async (_, query, expected) => {
  expect(inShort(await firstTrip(query))).toBe(expected);
});

it('lists a slower trip with fewer changes unless only the fastest are wanted', async () => {
  const firstTwo = async (economic: string) =>
    (await search({ ...airportToNaskerra, economic, numF: '2' })).Trip.map(inShort);
  // Both trips leave at 08:01 with the same S2. With '0' the one that stays on it is dropped, and
  // the next departure moves up to second place.
  expect(await firstTwo('1')).toEqual(['08:01, S2  3212, TRSF, IC  2109', '08:01, S2  3212']);
  expect(await firstTwo('0')).toEqual(['08:01, S2  3212, TRSF, IC  2109', '08:26, IC  2310']);
});

it.each(['0', '1'])(
  'pages through the night without gap or repeat (arrival: %s)',
  async (searchForArrival) => {
    const query = { ...airportToNaskerra, searchForArrival, date: '2031-04-10', time: '02:00:00' };
    const idsOf = (page: { Trip: Trip[] }) => page.Trip.map(({ ctxRecon }) => ctxRecon);
    const first = await search(query);
    let [earliest, latest, paged] = [first, first, idsOf(first)];
    // Each turn goes one page further both ways, and the pages are joined on their own side, so
    // the list stays in order of time.
    for (let turn = 0; turn < 3; turn++) {
      earliest = await search({ ...query, numF: '3', context: earliest.scrB });
      latest = await search({ ...query, numF: '3', context: latest.scrF });
      paged = [...idsOf(earliest), ...paged, ...idsOf(latest)];
    }
    // The wide search has to start beyond the earliest or latest page: by arrival it goes back
    // from noon, by departure it goes on from the evening before.
    const wide = searchForArrival === '1' ? { time: '12:00:00' } : { date: '2031-04-09', time: '18:00:00' };
    const inOneGo = idsOf(await search({ ...query, ...wide, numF: '100' }));
    // Six pages of 3 make 18, and the first search, which sets no size, adds 6. A trip met twice
    // would make the set smaller; a gap would break the unbroken stretch looked for in the next
    // check.
    expect(new Set(paged).size).toBe(24);
    expect(inOneGo.join(' ')).toContain(paged.join(' '));
  },
);

it('rebuilds a trip with fresh news, and on the other days on which it runs', async () => {
  // The trip starts from a bare position, so its first leg is a walk and the train is leg 1 in the
  // checks below.
  const trip = await firstTrip({ originCoordLat: '10', originCoordLong: '10', destExtId: '7730002' });
  const rebuild = (query: Query = {}) => read('/journey/recon', { ctx: trip.ctxRecon, lang: 'nl', ...query });
  expect((await rebuild()).Trip).toEqual([trip]);

  const [onFriday] = (await rebuild({ date: '2031-04-11' })).Trip;
  expect(inShort(onFriday)).toBe(inShort(trip));
  expect(onFriday.LegList.Leg[1].Origin.date).toBe('2031-04-11');

  // The context was made before the delay was set, so 09:02 can only come from news looked up
  // during the rebuilding.
  setSituations({ trains: { IC2111: { delay: 5 } } });
  expect((await rebuild()).Trip[0].LegList.Leg[1].Origin).toMatchObject({
    time: '08:57:00',
    rtTime: '09:02:00',
  });

  // The refusal holds for the Friday alone; the Monday after still gives its trip.
  setSituations({ trains: { IC2111: { refusedOn: ['2031-04-11'] } } });
  expect(await rebuild({ date: '2031-04-11' })).toMatchObject({ errorCode: 'SVC_CTX' });
  expect((await rebuild({ date: '2031-04-14' })).Trip).toHaveLength(1);

  setSituations({ reconstruction: 'refused' });
  expect(await rebuild()).toMatchObject({ errorCode: 'SVC_CTX' });
});

it.each([
  ['refused', 400, { errorCode: 'SVC_CTX' }],
  ['failing', 500, { errorCode: 'INT_ERR' }],
  ['empty', 200, { Trip: [] }],
] as const)(
  'lets a reconstruction be %s, for all trips or for those of one train',
  async (how, ...expected) => {
    const rebuild = async (train: string) => {
      // The context is written by hand here: date, time and then the train with its two ends,
      // parted by bars and tildes.
      const rebuilt = await ask('/journey/recon', { ctx: `2031-04-09|08:04|${train}~7730001~7710001` });
      return [rebuilt.status, await rebuilt.json()];
    };
    setSituations({ trains: { IC2112: { reconstruction: how } } });
    expect(await rebuild('IC2112')).toMatchObject(expected);
    // An empty object matches whatever the trip holds, but the array's length must agree, so this
    // asks for exactly one trip.
    expect(await rebuild('IC2114')).toMatchObject([200, { Trip: [{}] }]);

    setSituations({ reconstruction: how });
    expect(await rebuild('IC2114')).toMatchObject(expected);
  },
);

it('marks as service days just those on which the trip can be rebuilt', async () => {
  const [trip] = (await read('/journey', { ...wednesday, ...fromQuelmar, trainFilter: 'IC2114' })).Trip;
  const { planningPeriodBegin, sDaysB } = trip.ServiceDays[0];
  // BigInt would lose zeros at the front, and with them the first days. The F put before them adds
  // four ones that keep the places, and slice takes them off again: F9 becomes 1111 1111 1001, of
  // which 1111100 is left for the seven days.
  const bits = BigInt(`0xF${sDaysB}`).toString(2).slice(4, 11);
  let rebuilt = '';
  for (let days = 0; days < 7; days++) {
    const date = new Date(Date.parse(planningPeriodBegin) + days * 86_400_000).toISOString().slice(0, 10);
    rebuilt += (await ask('/journey/recon', { ctx: trip.ctxRecon, date })).ok ? '1' : '0';
  }
  expect(bits).toBe(rebuilt);
  // At least two days must be without service, or the comparison above could pass with ones alone.
  expect(bits).toMatch(/0.*0/);
});

it('tells the same news in the trip and in the whole run', async () => {
  setSituations({
    trains: {
      L4206: { replacedByBus: true, legMessages: ['works'] },
      IC2116: { cancelled: true, tripMessages: ['storm'] },
      IC2219: { platform: '21', occupancy: 4 },
      L4111: { delay: 2, catchesUp: true },
    },
  });
  const [trip] = (await read('/journey', { ...wednesday, ...coastToHarbour, lang: 'de' })).Trip;
  // The gaps skip the changes between trains; the four trains named in the situations are legs 0,
  // 2, 4 and 6.
  const [bus, change, cancelled, , moved, , last] = trip.LegList.Leg;
  expect(bus).toMatchObject({
    Product: { catCode: '5' },
    Messages: {
      Message: [{ category: '1', head: 'Bauarbeiten auf der Strecke', tags: { tag: ['EXT_RES_JNY'] } }],
    },
  });
  expect(change).toMatchObject({ Origin: { extId: '7730001' }, Destination: { extId: '7730001' } });
  expect(cancelled).toMatchObject({
    cancelled: true,
    Origin: { cancelled: true },
    Messages: { Message: [{ category: '10', tags: { tag: ['EXT_RES_GLB'] } }] },
  });
  expect(moved.Origin).toMatchObject({ rtTrack: '21', CommercialInfo: { Occupancy: { Level: 4 } } });
  // This train leaves 2 minutes late but catches up, so its arrival is on time again, while its
  // start below still shows 10:48 for 10:46.
  expect(last.Destination.rtTime).toBe(last.Destination.time);

  const { Stop } = (await read('/journey/detail', { id: moved.JourneyDetailRef.ref })).Stops;
  // routeIdx is the place of the leg's origin among all stops of the run, which ties the two
  // answers together.
  expect(Stop[moved.Origin.routeIdx]).toMatchObject({
    extId: '7710003',
    depTime: '10:24:00',
    rtDepTrack: '21',
  });
  const [start] = (await read('/journey/detail', { id: last.JourneyDetailRef.ref })).Stops.Stop;
  expect(start).toMatchObject({ depTime: '10:46:00', rtDepTime: '10:48:00' });
});

// The second row names one station twice, since zeros at the front do not count. The third pairs
// that station with the city stop next to it, and the last asks for a day that does not exist.
it.each<[string, Query]>([
  ['SVC_LOC', between('7799999', '7710001')],
  ['SVC_LOC_EQUAL', between('7710001', '007710001')],
  ['SVC_LOC_NEAR', between('7710001', '510001')],
  ['SVC_NO_RESULT', { ...fromQuelmar, trainFilter: 'IC1' }],
  ['API_PARAM', { ...fromQuelmar, date: '2031-02-30' }],
])('answers %s', async (errorCode, query) => {
  const refused = await ask('/journey', { ...wednesday, ...query });
  expect([refused.status, await refused.json()]).toMatchObject([400, { errorCode }]);
});

// Unlike a train filter that finds nothing, which is refused with SVC_NO_RESULT, a search without
// trips is an ordinary answer.
it('answers an empty list where the chosen means do not go', async () => {
  expect((await read('/journey', { ...wednesday, ...between('7710001', '6300002') })).Trip).toEqual([]);
});

it('refuses who comes without a key', async () => {
  expect((await ask('/location/name', { input: 'Quelmar' }, {})).status).toBe(401);
});
