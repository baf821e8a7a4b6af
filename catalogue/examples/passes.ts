import { readDate } from '@/utils/dates/date';
import { passReceivable } from './orders';

/* For tests and the catalogue. The app itself never loads them. */

const pass = (name: string, begin: string, end: string, rides?: number) =>
  passReceivable(name, `order of ${name}`, {
    productId: name,
    product: { id: name, name, hasUnlimitedConsumptions: rides === undefined },
    amountOfActivationsLeft: rides,
    beginValidityDateTime: readDate(begin).valueOf(),
    endValidityDateTime: readDate(end).valueOf(),
  });

/** On 9 April 2031 the last one does not hold yet. */
export const samplePasses = [
  pass('Ten rides', '2031-01-09', '2031-07-09', 7),
  pass('Month pass', '2031-03-20', '2031-04-20'),
  pass('Summer rides', '2031-07-01', '2031-09-01', 10),
];
