/*
 * Checks what runsOn makes of one Wednesday and one Saturday as a whole, without looking at single
 * lines. Names must be unique, times must move forward along each run, and a platform must be free
 * when a train comes in. Reach is tested by letting a set of places grow train by train. The last
 * test compares the two days with each other.
 */
import type { Place } from '../network/places';
import { type StationName, stations } from '../network/stations';
import { isTrain } from './line';
import { type Run, runsOn } from './runs';

const workingDay = '2031-04-09';
const saturday = '2031-04-12';

const trainsOn = (day: string) => runsOn(day).filter(({ line }) => isTrain(line));

const towns: StationName[] = [
  'Oskavell-Centraal',
  'Tiramond-Centraal',
  'Pévarin',
  'Yndaal',
  'Quelmar',
  'Naskerra',
  'Zevrany',
  'Dorvayn',
  'Lunèvra',
  'Brask-Ondre',
  'Torvimel',
  'Jelmaro',
  'Cazumère',
  'Isquerre',
];

/** Everywhere that a direct train goes from one of these stations. */
const oneTrainFurther = (from: Set<Place>, runs: Run[]) => {
  // A copy, so that the search below still asks where the traveller was before this train. Adding
  // to from itself would let one call chain several trains.
  const reached = new Set(from);
  for (const { stops } of runs) {
    // The first known stop on the way is enough: boarding there reaches whatever a later boarding
    // would.
    const boarded = stops.findIndex(({ place }) => from.has(place));
    if (boarded >= 0) for (const { place } of stops.slice(boarded)) reached.add(place);
  }
  return reached;
};

describe.each([
  ['a working day', workingDay],
  ['a Saturday', saturday],
])('the timetable of %s', (_, day) => {
  it('has each vehicle at one place at a time', () => {
    const runs = runsOn(day);
    expect(new Set(runs.map(({ name }) => name)).size).toBe(runs.length);
    for (const { name, stops } of runs) {
      stops.forEach(({ arrival, departure }, index) => {
        // The first stop has nothing before it, and minus infinity lets it pass. Between stops the
        // time must grow, while arrival may equal departure, as it does where minutesAtStop is 0.
        const leftBefore = stops[index - 1]?.departure ?? Number.NEGATIVE_INFINITY;
        expect({ name, inOrder: leftBefore < arrival && arrival <= departure }).toEqual({
          name,
          inOrder: true,
        });
      });
    }
  });

  it('never sends two trains to one platform at a time', () => {
    const stays = new Map<string, { arrival: number; departure: number }[]>();
    for (const { place, platform, arrival, departure } of trainsOn(day).flatMap(({ stops }) => stops)) {
      const key = `${place.names.nl} ${platform}`;
      stays.set(key, [...(stays.get(key) ?? []), { arrival, departure }]);
    }
    const meetings = [...stays].filter(([, all]) => {
      const inOrder = all.sort((one, other) => one.arrival - other.arrival);
      // Touching counts as meeting: a train that arrives in the very minute another leaves is
      // reported.
      return inOrder.some(({ arrival }, index) => arrival <= (inOrder[index - 1]?.departure ?? 0));
    });
    expect(meetings).toEqual([]);
  });

  it('leads from every station to every town with two changes at most', () => {
    const runs = trainsOn(day);
    const outOfReach = Object.values(stations).flatMap((start) => {
      let reached = new Set([start]);
      for (let train = 1; train <= 3; train++) reached = oneTrainFurther(reached, runs);
      return towns
        .filter((town) => !reached.has(stations[town]))
        .map((town) => `${start.names.nl} – ${town}`);
    });
    expect(outOfReach).toEqual([]);
  });
});

it('runs fewer trains at weekends, at the times they have on working days', () => {
  // What remains after whole days of 86,400,000 ms is the time of day in UTC, so the same train
  // gives the same text on different dates.
  const timesOn = (day: string) =>
    trainsOn(day).map(({ name, stops }) => `${name} ${(stops[0]?.departure ?? 0) % 86_400_000}`);
  const usual = new Set(timesOn(workingDay));
  const atWeekends = timesOn(saturday);
  expect(atWeekends.filter((train) => !usual.has(train))).toEqual([]);
  expect(atWeekends.length).toBeLessThan(usual.size);
});
