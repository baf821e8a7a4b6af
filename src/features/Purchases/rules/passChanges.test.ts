/*
 * Checks what is told when earlier changes of a pass turn out to be made: how much of the rides
 * chosen now is left, and who is named.
 */
import type { PassChange, Ride } from '@/features/Sales/records/orders';
import { compareWithMade } from './passChanges';

/**
 * The stations are the same throughout, so two rides differ by name or day alone.
 */
const ride = (firstname: string, day = '2031-04-09'): Ride => ({ firstname, day, from: '1', to: '2' });
const made = (rides: Ride[], refused?: Ride[]): PassChange => ({
  receivableId: 'P',
  orderId: 'P',
  sentAt: 0,
  ticketsBefore: [],
  rides,
  refused,
});
const [ada, bo, cas] = [ride('Ada'), ride('Bo'), ride('Cas')];
const adaTomorrow = ride('Ada', '2031-04-10');

// With one ride made for Ada and two chosen, one is left; the made one is counted first, so the
// other is called "Ada (2)". Bo, once refused, keeps the outcome at madeForSome but is not named
// again.
test.each<[string, PassChange[], Ride[], ReturnType<typeof compareWithMade>]>([
  ['the same', [made([ada])], [ada], { outcome: 'made' }],
  ['of two presses', [made([ada]), made([bo])], [ada, bo], { outcome: 'made' }],
  ['for somebody else', [made([ada])], [bo], { outcome: 'notYet', namesWithoutRide: 'Bo' }],
  ['for one of two', [made([ada])], [ada, bo], { outcome: 'madeForSome', namesWithoutRide: 'Bo' }],
  [
    'for one of two of the same name',
    [made([ada])],
    [ada, ada],
    { outcome: 'madeForSome', namesWithoutRide: 'Ada (2)' },
  ],
  ['refused for one, who was named then', [made([ada], [bo])], [ada, bo], { outcome: 'madeForSome' }],
  [
    'refused for one, with a third one now',
    [made([ada], [bo])],
    [ada, bo, cas],
    { outcome: 'madeForSome', namesWithoutRide: 'Cas' },
  ],
  ['for another day', [made([ada])], [adaTomorrow], { outcome: 'notYet', isAnotherJourney: true }],
])('an earlier ride that turns up: %s', (_, earlier, rides, expected) => {
  expect(compareWithMade(earlier, { receivableId: 'P', orderId: 'P', rides })).toEqual(expected);
});
