/*
 * Finds the trip that one named train makes between two ends, as near as possible to the moment
 * asked for. It gathers the runs of two days, keeps those that bear the name, cuts them into legs
 * and takes the nearest.
 */
import { dayOf, wholeDay } from '../clock';
import { situations } from '../situations';
import { numberOnBoards, type Run, runsOn } from '../timetable/runs';
import type { Page } from './pages';
import { problem } from './problems';
import { type Leg, legsOf, type Step, type Trip } from './trip';

/**
 * A train replaced by a bus keeps its usual names too: number 4206 is also found as BUS4206.
 */
const namesOf = (run: Run) => [
  run.name,
  run.line.kind + numberOnBoards(run),
  ...(situations.trains[run.name]?.replacedByBus ? [`BUS${run.number}`] : []),
];

/** A station board may give the time of any of the train's stops, so the nearest run is the one meant. */
export const tripInTrain = (
  train: string,
  ends: Omit<Step, 'by'>,
  { moment, isArrival }: Pick<Page, 'moment' | 'isArrival'>,
): Trip => {
  const name = train.replaceAll(' ', '').toUpperCase();
  const howFar = ({ departure, arrival }: Leg) => Math.abs((isArrival ? arrival : departure) - moment);
  // Yesterday's runs count because one may cross midnight. Asked for 00:10, a leg from 23:50 to
  // 00:30 is kept for its arrival date, and at 20 minutes off it beats today's 23:50.
  const [leg] = [dayOf(moment - wholeDay), dayOf(moment)]
    .flatMap((day) => runsOn(day))
    .filter((run) => namesOf(run).includes(name))
    .flatMap((run) => legsOf({ departure: moment, steps: [{ by: run, ...ends }] }))
    .filter(
      ({ departure, arrival }) => dayOf(departure) === dayOf(moment) || dayOf(arrival) === dayOf(moment),
    )
    .sort((one, other) => howFar(one) - howFar(other));
  if (!leg) throw problem('noResult');
  return { departure: leg.departure, arrival: leg.arrival, steps: [leg] };
};
