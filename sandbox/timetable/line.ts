import type { CityStopName } from '../network/cityStops';
import type { StationName } from '../network/stations';

export type Kind = 'HSR' | 'IC' | 'P' | 'S' | 'L' | 'METRO' | 'TRAM' | 'BUS';

export type StopName = StationName | CityStopName;

type FirstAndLast = readonly [first: string, last: string];

export type Line = {
  kind: Kind;
  /** What stands before the number of a train: "IC", "S1". */
  category: string;
  /** What a city line is known by; trains go by their own numbers. */
  name?: string;
  firstNumber: number;
  /** Minutes between two departures, from the first stop (there) and from the last one (back). */
  every: number;
  there: FirstAndLast;
  back: FirstAndLast;
  stops: readonly StopName[];
};

export const isTrain = ({ kind }: Line) => kind !== 'METRO' && kind !== 'TRAM' && kind !== 'BUS';
