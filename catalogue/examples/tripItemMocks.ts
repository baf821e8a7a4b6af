import {
  type Location,
  NoteType,
  type TravelMessage,
  type TravelNote,
  type Trip,
} from '@/features/RoutePlanner/records';
import type { TravelAlertSubscription } from '@/features/TravelAlerts/records';
import { getMessageChannel, getTravelMessage, hashtag, weekdays } from './mockedTrips';
import { type PlaceName, placeCalled } from './network';
import { plannedOn, subscriptionTo } from './subscriptions';
import { ride, travel, walk } from './travel';
import { at } from './trips';

/* A trip for each situation that a row of the trip list can show. The app itself never loads them. */

const channels = (...names: string[]) =>
  names.map((name) => ({
    ...getMessageChannel(),
    name,
    validFromTime: at('00:00', '2021-06-01'),
    validToTime: at('23:59', '2022-06-01'),
  }));

const timetable = channels('TIMETABLE');
const otherChannels = channels('DISRUPTION_PAGE', 'TWITTER', 'RSS_INTERNAL', 'LIVEMAP', 'CRISIS_SCREENS');

type News = Required<Pick<TravelMessage, 'head' | 'lead' | 'text' | 'priority'>> &
  Partial<Pick<TravelMessage, 'channel' | 'products'>> & { category: number; tags: string };

/** About all trains, or about those between the first and the last of some stations. */
function news(id: string, stations: PlaceName[], { category, tags, ...others }: News): TravelMessage {
  const affected = stations.map((station) => {
    const { id, extId, name, coordinates } = placeCalled(station);
    return { id, extId, name, lon: coordinates?.longitude, lat: coordinates?.latitude };
  });
  const LocationNotes = { LocationNote: [{ value: 'Kestria stations', key: 'GA', type: 'A' }] };
  return {
    ...getTravelMessage({ id, category }),
    act: true,
    company: 'ORVEL',
    products: 1909,
    channel: [...timetable, ...otherChannels],
    tags: tags.split(' ').map((tag) => `EXT_RES_${tag}`),
    affectedStops: affected.length
      ? { StopLocation: affected.map((stop) => ({ ...stop, LocationNotes, products: 1909 })) }
      : null,
    validFromStop: affected[0] ?? null,
    validToStop: affected[1] ?? null,
    startTime: at('05:00', '2021-06-01'),
    endTime: at('23:59', '2021-08-31'),
    modTime: at('04:12:37', '2021-06-01'),
    ...others,
  };
}

export const actOfMaliceMessage = news('40271', [], {
  category: 10,
  priority: 1,
  tags: 'GLB CON',
  head: 'Quelmar - Naskerra: act of malice',
  lead: '[QLNKR 40271]',
  text: 'Allow for a longer journey, and look at your trip again before you leave.',
});

export const travelSafeMessage = news('45523', [], {
  category: 11,
  priority: 75,
  tags: 'GLB',
  products: 65_535,
  channel: timetable,
  head: `Travel safely ${hashtag}`,
  lead: `Travel safely ${hashtag}`,
  text: 'Let passengers get off first, and keep your distance on the platform.',
});

const collision = news('40272', ['Oskavell-Zuid'], {
  category: 10,
  priority: 1,
  tags: 'LOC CON SEC',
  head: 'Oskavell-Zuid - Dulvane: collision of two trains',
  lead: '[OZDUL 40272]',
  text: 'Take a later train, or travel by way of Naskerra.',
});

const localDisturbance = news('40201', ['Oskavell-Zuid'], {
  category: 2,
  priority: 25,
  tags: 'LOC CON SEC',
  head: 'Fewer lifts in service.',
  lead: 'Fewer lifts in service.',
  text: 'Fewer lifts in service.',
});

const works = news('51938', ['Yndaal', 'Oskavell-Noord'], {
  category: 1,
  priority: 50,
  tags: 'CON SEC',
  products: 57_348,
  channel: [],
  head: 'Yndale',
  lead: 'Works at Yndale',
  text: 'Works between Yndale and Oscavelle-Nord. Details exist only in French and Dutch.',
});

const freightCollision = news('40128', ['Ostrimar', 'Grulmès'], {
  category: 10,
  priority: 50,
  tags: 'CON SEC',
  head: 'Ostrimar - Grulmès: collision of two freight trains',
  lead: '[OSGRU 40128]',
  text: 'Trains run on one track. Expect delays of up to ten minutes.',
});

const signalFailure = news('40183', ['Tavrelle', 'Naskerra'], {
  category: 2,
  priority: 75,
  tags: 'CON SEC',
  channel: [],
  head: 'Tavrelle - Naskerra: signal failure',
  lead: '[TVNKR 40183]',
  text: 'Our colleagues are at work. Expect a short delay.',
});

const secondSignalFailure = news('40192', ['Vaskerel', 'Torvimel'], {
  category: 2,
  priority: 75,
  tags: 'CON SEC',
  channel: [...timetable, ...otherChannels.filter(({ name }) => name !== 'LIVEMAP')],
  head: 'Vaskerel - Torvimel: signal failure',
  lead: '[VKTOR 40192]',
  text: 'Our colleagues are at work. Expect a short delay.',
});

export const platformChangeNote: TravelNote = {
  value: 'Platform change',
  key: 'I',
  type: NoteType.REALTIME,
  priority: 999,
};

/** By bus to the station, and on by train. The times are those of the bus, of the walk's end and of the train. */
const mixed = (
  train: `IC ${number}`,
  [busLeaves, busArrives, atStation, leaves, arrives]: readonly [string, string, string, string, string],
  {
    minutesLate,
    departure,
    ...others
  }: Partial<Trip> & { minutesLate?: number; departure?: Partial<Location> },
) =>
  travel(
    '2021-06-10',
    'Oskavell, Hespra',
    [
      ride('Bus 14', busLeaves, 'Oskavell, Station Zuid', busArrives, { departure }),
      walk(159, 'Oskavell-Zuid', atStation),
      ride(train, leaves, 'Quelmar', arrives, {
        tracks: ['3', '2'],
        minutesLate,
        messages: [collision, actOfMaliceMessage, localDisturbance],
      }),
    ],
    others,
  );

const usual = ['10:04', '10:22', '10:25', '10:32', '11:40'] as const;

export const multipleTransportMock = mixed('IC 1534', usual, { minutesLate: 1 });

export const multipleTransportWithErrorMock = { ...multipleTransportMock, messages: [actOfMaliceMessage] };

export const multipleTransportWithCancellationMock = mixed('IC 1534', usual, {
  minutesLate: 1,
  departure: { cancelled: true },
});

export const limitedTrips = [
  mixed('IC 1532', ['09:32', '09:50', '09:53', '10:02', '11:12'], {}),
  mixed('IC 1534', usual, { minutesLate: 1 }),
  mixed('IC 1536', ['10:36', '10:54', '10:57', '11:02', '12:12'], {}),
  mixed('IC 1538', ['11:01', '11:19', '11:22', '11:32', '12:42'], {}),
].map((trip, idx) => ({ ...trip, idx, messages: [actOfMaliceMessage], serviceDays: [weekdays] }));

const day = '2021-06-15';
const informed = { messages: [travelSafeMessage], serviceDays: [weekdays] };

const toTheCapital = [
  ride('Tra 1', '08:02', 'Tiramond, Centraal Station', '08:12'),
  walk(316, 'Tiramond-Centraal', '08:17'),
  ride('P 8286', '08:21', 'Yndaal', '08:43', { tracks: ['5', '1'] }),
  ride('IC 535', '08:51', 'Oskavell-Centraal', '09:20', { tracks: ['3', '4'] }),
];

export const multiple4TransportMock = travel(day, 'Tiramond, Haven', toTheCapital, { idx: 5, ...informed });

export const multiple5TransportMock = travel(
  day,
  'Tiramond, Halcyne',
  [
    ride('Bus 3', '07:10', 'Tiramond, Merrowin', '07:18'),
    walk(86, 'Tiramond, Vismond', '07:20'),
    ride('Bus 770', '07:23', 'Tiramond, Centraal Station', '07:31'),
    walk(82, 'Tiramond-Centraal', '07:33'),
    ride('IC 1807', '07:40', 'Oskavell-Noord', '08:16', { tracks: ['2', '7'], messages: [works] }),
  ],
  informed,
);

export const multiple6TransportMock = travel(
  day,
  'Tiramond, Haven',
  [
    ...toTheCapital,
    ride('S5 3588', '09:26', 'Oskavell-Noord', '09:33', { tracks: ['1', '6'] }),
    walk(404, 'Oskavell, Museum Olvane', '09:39'),
  ],
  { idx: 1, ...informed },
);

export const multiple10TransportMock = travel(
  day,
  'Tiramond, Haven',
  [
    ...toTheCapital,
    walk(62, 'Oskavell, Centraal Station', '09:21'),
    ride('Bus 14', '09:22', 'Oskavell, Marnel', '09:25'),
    walk(20, 'Oskavell, Odalis', '09:26'),
    ride('Mét 1', '09:27', 'Oskavell, Bressor', '09:30'),
    walk(78, 'Oskavell, Ulmarin', '09:31'),
    ride('Bus 32', '09:31', 'Oskavell, Fontessa', '09:34'),
    walk(173, 'Oskavell, Museum Olvane', '09:37'),
  ],
  informed,
);

export const singleTransportWithMultipleMessagesMock = travel(
  day,
  'Quelmar',
  [
    ride('IC 2108', '08:04', 'Oskavell-Noord', '09:31', {
      tracks: ['3', '5'],
      departure: { rtTrack: '4' },
    }),
  ],
  { idx: 5, notes: [platformChangeNote], ...informed },
);

export const singleTransportWithChangeMock = travel(
  day,
  'Dorvayn',
  [
    ride('IC 2111', '08:11', 'Oskavell-Noord', '09:05', { tracks: ['2', '8'] }),
    ride('IC 2216', '09:12', 'Yndaal', '09:37', { tracks: ['3', '1'] }),
  ],
  { idx: 2, ...informed },
);

export const singleTransportWithDelayMock = travel(
  day,
  'Torvimel',
  [
    ride('IC 2219', '08:15', 'Tiramond-Centraal', '09:38', {
      tracks: ['2', '6'],
      minutesLate: 2,
      messages: [collision, freightCollision, actOfMaliceMessage, signalFailure, secondSignalFailure],
    }),
  ],
  { serviceDays: [weekdays] },
);

export const singleTransportMock = travel('2021-06-14', 'Oskavell-Centraal', [
  ride('IC 2118', '09:02', 'Zevrany', '09:31', { tracks: ['4', '1'] }),
]);

export const transportWithOccupancy = travel(
  '2021-08-10',
  'Quelmar',
  [
    ride('IC 2110', '08:34', 'Oskavell-Zuid', '09:28', { tracks: ['3', '5'] }),
    ride('IC 2413', '09:35', 'Isquerre', '10:05', { tracks: ['2', '1'] }),
  ],
  { idx: 3, serviceDays: [weekdays] },
);

/** What is foretold of the two trains of that trip. */
export const predictiveTrips = [0, 2].map((idx) => ({
  idx,
  delayCategory: 'NODATA',
  delaySeconds: null,
  occupancyCategory: 'SEATSAVAILABLE',
}));

export const subscriptions: TravelAlertSubscription[] = [
  subscriptionTo(multipleTransportMock, {
    id: '60c1e0f2a4b5d3178e9c2f04',
    shardKey: '1534',
    name: '',
    deviceId: '3F0A7C52-9B1E-4D6A-8C27-5E41B09D7A36',
    isEnabled: false,
    isRecurrent: false,
    weekPlanning: plannedOn('wednesday', 'thursday'),
    ttl: 570_000,
  }),
];
