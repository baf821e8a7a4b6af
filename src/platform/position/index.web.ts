import { maximumAge } from './maximumAge';
import type { Position } from './types';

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
};
