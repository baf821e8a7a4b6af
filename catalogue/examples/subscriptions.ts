import type { ServiceDays, Trip } from '@/features/RoutePlanner/records';
import { firstLeg, lastLeg } from '@/features/RoutePlanner/rules/legs';
import { getTrainsForAlerts } from '@/features/TravelAlerts/api/buildSubscription';
import type { TravelAlertSubscription, WeekPlanning } from '@/features/TravelAlerts/records';
import { planningOf } from '@/features/TravelAlerts/rules/weekPlanning';
import type { Weekday } from '@/i18n/dayNames';
import { readDate } from '@/utils/dates/date';
import { at, leg, station, tripOf } from './trips';

/* For tests and the catalogue. The app itself never loads them. */

export const plannedOn = (...days: Weekday[]): WeekPlanning => planningOf((day) => days.includes(day));

/** A period as long as its marks. Without more ado every day of 2031. */
export const period = (sDaysB = '1'.repeat(365), begin = '2031-01-01'): ServiceDays => ({
  planningPeriodBegin: begin,
  planningPeriodEnd: readDate(begin)
    .add(sDaysB.length - 1, 'day')
    .format('YYYY-MM-DD'),
  sDaysR: '',
  sDaysI: '',
  sDaysB,
});

/** Runs every day; this is its run of Wednesday 9 April 2031, from eight to nine. */
export const dailyTrip = tripOf(
  [leg('2104', station('Aldermere', { time: at('08:00') }), station('Brackwater', { time: at('09:00') }))],
  { serviceDays: [period()] },
);

/** Without more ado the trip is followed from Monday to Friday, every week, with alerts. */
export function subscriptionTo(
  trip: Trip,
  others?: Partial<TravelAlertSubscription>,
): TravelAlertSubscription {
  const [departure, destination] = [firstLeg(trip).departure, lastLeg(trip).destination];
  return {
    id: `favourite-${trip.ctxRecon}`,
    shardKey: 'shard-1',
    name: 'Travel Alert test',
    language: 'en',
    deviceId: 'device-1',
    weekPlanning: plannedOn('monday', 'tuesday', 'wednesday', 'thursday', 'friday'),
    isRecurrent: true,
    isEnabled: true,
    ttl: 7 * 86_400,
    trip: {
      id: trip.ctxRecon ?? '',
      trains: getTrainsForAlerts(trip),
      metadata: {
        departure: { extId: departure.extId ?? undefined, name: departure.name },
        destination: { extId: destination.extId ?? undefined, name: destination.name },
      },
    },
    ...others,
  };
}
