import { dayOf, type Moment, wholeDay } from '../clock';
import { situations } from '../situations';
import { type Run, runsOn } from '../timetable/runs';
import { problem } from './problems';
import { legsOf, type Step, type Trip } from './trip';

const namesOf = ({ name, line, number }: Run) => [
  name,
  line.kind + number,
  ...(situations.trains[name]?.replacedByBus ? [`BUS${number}`] : []),
];

/** A station board may give the time of any of the train's stops, so the nearest run is the one meant. */
export const tripInTrain = (train: string, ends: Omit<Step, 'by'>, moment: Moment): Trip => {
  const name = train.replaceAll(' ', '').toUpperCase();
  const [leg] = [dayOf(moment - wholeDay), dayOf(moment)]
    .flatMap((day) => runsOn(day))
    .filter((run) => namesOf(run).includes(name))
    .flatMap((run) => legsOf({ departure: moment, steps: [{ by: run, ...ends }] }))
    .filter(
      ({ departure, arrival }) => dayOf(departure) === dayOf(moment) || dayOf(arrival) === dayOf(moment),
    )
    .sort((one, other) => Math.abs(one.departure - moment) - Math.abs(other.departure - moment));
  if (!leg) throw problem('noResult');
  return { departure: leg.departure, arrival: leg.arrival, steps: [leg] };
};
