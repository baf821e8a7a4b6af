import { type Moment, minute } from '../clock';
import type { Place } from '../network/places';
import type { Run } from '../timetable/runs';
import { type Means, timeBy } from './ownWay';

export type Step = { by: Run | Means; from: Place; to: Place };

/** As planned: what happens on the day is added when the trip is written down. */
export type Trip = { departure: Moment; arrival: Moment; steps: Step[] };

export type Leg = Step & { departure: Moment; arrival: Moment };

export const runsOf = ({ steps }: Pick<Trip, 'steps'>) =>
  steps.flatMap(({ by }) => (typeof by === 'string' ? [] : by));

export const timeToChangeAt = ({ kind }: Place) => (kind === 'station' ? 4 : 2) * minute;

/** Between two rides lies a walk, if only to another platform. */
const withChanges = (steps: Step[]) =>
  steps.flatMap((step, index): Step[] => {
    const previous = steps[index - 1];
    const isChange = previous && typeof previous.by !== 'string' && typeof step.by !== 'string';
    return isChange ? [{ by: 'walk', from: previous.to, to: step.from }, step] : [step];
  });

/** Nothing when a vehicle does not go where its step says. */
export const legsOf = ({ departure, steps }: Omit<Trip, 'arrival'>) => {
  const legs: Leg[] = [];
  for (const step of withChanges(steps)) {
    const { by, from, to } = step;
    if (typeof by === 'string') {
      const start = legs.at(-1)?.arrival ?? departure;
      const takes = from === to ? timeToChangeAt(from) : timeBy(by, from, to);
      legs.push({ ...step, departure: start, arrival: start + takes });
      continue;
    }
    const [on, off] = [from, to].map((end) => by.stops.find(({ place }) => place === end));
    if (!on || !off || off.arrival <= on.departure) return [];
    legs.push({ ...step, departure: on.departure, arrival: off.arrival });
  }
  return legs;
};
