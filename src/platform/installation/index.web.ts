import { debugLog } from '@/utils/debugLog';
import { delayPromise } from '@/utils/delay';
import type { Installation } from './types';

/** The files travel again where the browser has not kept them: after what the first screen asks for. */
const pauseMs = 5000;
const longestWaitMs = 5000;

/** Missing where the page was opened over plain http. */
const workers = (): ServiceWorkerContainer | undefined => navigator.serviceWorker;

export const installation: Installation = {
  keep: () => {
    if (__DEV__) return;
    setTimeout(() => {
      workers()
        ?.register('/sw.js')
        .catch((failure) => debugLog.warn('The app will not start without a connection.', failure));
    }, pauseMs);
  },

  update: async () => {
    // Refused where the site may keep nothing.
    const registration = await workers()
      ?.getRegistration()
      .catch(() => undefined);
    if (registration?.waiting) {
      const isInForce = new Promise((resolve) => {
        workers()?.addEventListener('controllerchange', resolve, { once: true });
      });
      registration.waiting.postMessage('start');
      await Promise.race([isInForce, delayPromise(longestWaitMs)]);
    } else if (navigator.onLine) {
      // Its files have not all arrived: the page then comes from the server.
      await registration?.unregister();
    }
    window.location.reload();
  },
};
