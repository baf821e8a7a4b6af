import { reloadAppAsync } from 'expo';
import { getCalendars } from 'expo-localization';
import type { Instant } from '@/utils/dates/date';
import { keepLinkOfNewStart } from '../links/linkOfNewStart';
import type { TimeZone } from './types';

const zoneOfPhone = () => getCalendars()[0]?.timeZone ?? '';
const zoneOfApp = zoneOfPhone();

/** What it shows at that time in that zone. One that the engine doesn't know has a clock of its own. */
function clockIn(timeZone: string, time: Instant): string {
  try {
    const parts = { day: 'numeric', hour: 'numeric', minute: 'numeric' } as const;
    return new Intl.DateTimeFormat('en-GB', { ...parts, timeZone }).format(time);
  } catch {
    return timeZone;
  }
}

export const timeZone: TimeZone = {
  isFixed: true,
  hasOtherClock: () => {
    const [zone, now] = [zoneOfPhone(), Date.now()];
    return zone !== zoneOfApp && clockIn(zone, now) !== clockIn(zoneOfApp, now);
  },
  startAppAnew: async () => {
    await keepLinkOfNewStart();
    await reloadAppAsync();
  },
};
