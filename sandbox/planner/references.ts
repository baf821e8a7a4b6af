/*
 * Writes runs and trips as short texts and finds them again from those texts. A trip's text is
 * split into a departure and steps, whose runs and places are looked up anew. legsOf then times
 * the legs, so the arrival is computed and not read, and a step that no longer fits ends in a
 * thrown problem.
 */
import { dayOf, timeOf } from '../clock';
import { findPlace } from '../network/network';
import { positionAt } from '../network/places';
import { findRun, type Run, timetableDayOf } from '../timetable/runs';
import { means } from './ownWay';
import { problem } from './problems';
import { readMoment } from './readQuery';
import { legsOf, type Step, type Trip } from './trip';

// A reference holds all it takes to find its trip or run again, so saved ones outlive the sandbox.

/** "2031-04-09|IC2104" */
export const referenceOfRun = ({ day, name }: Run) => `${day}|${name}`;

export const runOfReference = (reference: string) => {
  const [day = '', name = ''] = reference.split('|');
  const run = findRun(dayOf(readMoment(day)), name);
  if (!run) throw problem('noResult');
  return run;
};

/** "2031-04-09|06:04|IC2104~7730001~7710001|walk~7710001~980100001" */
export const referenceOfTrip = ({ departure, steps }: Trip) =>
  [
    dayOf(departure),
    timeOf(departure).slice(0, 5),
    ...steps.map(({ by, from, to }) => [typeof by === 'string' ? by : by.name, from.code, to.code].join('~')),
  ].join('|');

const placeOf = (code = '') => {
  // Two numbers with a comma, such as "45.1,-33.2", become a position; other text is looked up as
  // a code.
  const [, latitude, longitude] = /^(-?[\d.]+),(-?[\d.]+)$/.exec(code) ?? [];
  const place = latitude ? positionAt(Number(latitude), Number(longitude)) : findPlace(code);
  if (!place) throw problem('notRebuilt');
  return place;
};

/** On the day it was planned for, unless another is given. */
export const tripOfReference = (reference: string, otherDay: string | null): Trip => {
  const [day = '', time, ...parts] = reference.split('|');
  if (parts.length === 0) throw problem('notRebuilt');
  const departure = readMoment(otherDay ?? day, time);
  const steps = parts.map((part): Step => {
    const [name = '', from, to] = part.split('~');
    // Means are tried before runs. All runs are sought on the timetable day of the trip's
    // departure, even one that leaves after midnight.
    const by = means.find((one) => one === name) ?? findRun(timetableDayOf(departure), name);
    if (!by) throw problem('noResult');
    return { by, from: placeOf(from), to: placeOf(to) };
  });
  // legsOf gives an empty list when a run does not serve both places in that order, hence the
  // check for a last leg.
  const last = legsOf({ departure, steps }).at(-1);
  if (!last) throw problem('notRebuilt');
  return { departure, arrival: last.arrival, steps };
};
