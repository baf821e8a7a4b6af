import { runInThisContext } from 'node:vm';
import { getDiffInMinutes } from '@/utils/dates/difference';
import { readBoard } from './readBoard';

test('a train is late or early by its minutes, also in the hour that the clocks repeat', () => {
  const [planned, later, earlier] = ['01:50', '01:10', '01:46'].map((time) => `2031-11-02 ${time}:00`);
  const train = { PlannedArrival: planned, ExpectedArrival: earlier, PlannedDeparture: planned };
  runInThisContext("process.env.TZ = 'America/New_York'");
  const [entry] = readBoard({ entries: [{ ...train, ExpectedDeparture: later }] }).entries;
  runInThisContext("process.env.TZ = 'UTC'");
  expect([
    getDiffInMinutes(entry?.ExpectedDeparture, entry?.PlannedDeparture),
    getDiffInMinutes(entry?.ExpectedArrival, entry?.PlannedArrival),
  ]).toEqual([20, -4]);
});
