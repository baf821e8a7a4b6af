import { metresBetween } from '@/utils/distance';
import { maximumAge } from './maximumAge';
import type { Fix, Position } from './types';

export const position: Position = {
  // A browser does not tell more before it is asked for a position.
  isEnabled: async () => 'geolocation' in navigator,
  once: ({ timeout }) =>
    new Promise((resolve, reject) =>
      navigator.geolocation.getCurrentPosition(({ coords }) => resolve(coords), reject, {
        timeout,
        maximumAge,
      }),
    ),
  watch: ({ highAccuracy, distanceFilter }, listener) => {
    let told: Fix | undefined;
    const tell = ({ coords }: GeolocationPosition) => {
      if (told && metresBetween(told, coords) < distanceFilter) return;
      told = coords;
      listener(coords);
    };
    const id = navigator.geolocation.watchPosition(tell, null, {
      enableHighAccuracy: highAccuracy,
      maximumAge,
    });
    return () => navigator.geolocation.clearWatch(id);
  },
};
