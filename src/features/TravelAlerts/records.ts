import type { Weekday } from '@/i18n/dayNames';

export type WeekPlanning = Record<Weekday, boolean>;

/** A trip that the traveller follows, with the days on which they want to hear of it. */
export type TravelAlertSubscription = {
  /** There is none before the service has created it. */
  id?: string;
  isEnabled: boolean;
  isRecurrent: boolean;
  weekPlanning: WeekPlanning;
  trip: { id: string; trains: readonly { trainNumber: string }[] };
};
