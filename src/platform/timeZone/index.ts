import { reloadAppAsync } from 'expo';
import { getCalendars } from 'expo-localization';
import { keepLinkOfNewStart } from '../links/linkOfNewStart';
import type { TimeZone } from './types';

const zoneOfPhone = () => getCalendars()[0]?.timeZone ?? '';
const zoneOfApp = zoneOfPhone();

/** Now, in that zone. One that the engine doesn't know has a clock of its own. */
function clockIn(timeZone: string): string {
  try {
    const parts = { day: 'numeric', hour: 'numeric', minute: 'numeric' } as const;
    return new Intl.DateTimeFormat('en-GB', { ...parts, timeZone }).format(Date.now());
  } catch {
    return timeZone;
  }
}

export const timeZone: TimeZone = {
  hasOtherClock: () => {
    const zone = zoneOfPhone();
    return zone !== zoneOfApp && clockIn(zone) !== clockIn(zoneOfApp);
  },
  startAppAnew: async () => {
    await keepLinkOfNewStart();
    await reloadAppAsync();
  },
};
