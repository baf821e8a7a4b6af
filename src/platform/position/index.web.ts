import { check } from '@/platform/permissions';
import { metresBetween } from '@/utils/distance';
import { goodEnough } from './goodEnough';
import { inTime } from './inTime';
import type { Fix, Known, Position } from './types';

async function ask(timeout: number, options: PositionOptions): Promise<GeolocationCoordinates> {
  const asked = new Promise<GeolocationPosition>((resolve, reject) =>
    navigator.geolocation.getCurrentPosition(resolve, reject, options),
  );
  return (await inTime(timeout, asked)).coords;
}

/** In milliseconds. A browser tells at once what it knows. */
const moment = 500;

async function recall({ maxAge, requiredAccuracy = Number.POSITIVE_INFINITY }: Known): Promise<Fix | null> {
  const known = await ask(moment, { timeout: 0, maximumAge: maxAge }).catch(() => null);
  return known && known.accuracy <= requiredAccuracy ? known : null;
}

export const position: Position = {
  // A browser does not tell more before it is asked for a position.
  isEnabled: async () => 'geolocation' in navigator,
  // A browser asks its own questions.
  offerAccuracy: async () => {},
  once: async ({ timeout }) => (await recall(goodEnough)) ?? ask(timeout, { timeout, maximumAge: 0 }),
  recall,
  watch: ({ highAccuracy, distanceFilter }, listener) => {
    let told: Fix | undefined;
    const tell = ({ coords }: GeolocationPosition) => {
      if (told && metresBetween(told, coords) < distanceFilter) return;
      told = coords;
      listener(coords);
    };
    const options = { enableHighAccuracy: highAccuracy, maximumAge: goodEnough.maxAge };
    // A yes for this time may have run out while the traveller was elsewhere: the browser would ask anew, by itself.
    const started = check('location').then((status) =>
      status === 'granted' ? navigator.geolocation.watchPosition(tell, null, options) : null,
    );
    return () => void started.then((id) => id !== null && navigator.geolocation.clearWatch(id));
  },
};
