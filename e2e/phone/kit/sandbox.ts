import settings from 'build-settings';
import { answer } from '../../../sandbox/answer';
import { controlSandbox } from '../../sandbox';
import { system } from './system';

// A slow service waits by the journey's clock.
jest.mock('node:timers/promises', () => ({
  setTimeout: (ms: number) => new Promise((resolve) => setTimeout(resolve, ms)),
}));

const address = String(settings.SANDBOX_HOST);

/** Sets the scene, as in the browser's journeys. */
export const sandbox = controlSandbox(address, (url, options) => answer(new Request(url, options)));

/** The phone's network: the sandbox answers in this process, and nobody else does. */
export function fetchFromSandbox(url: RequestInfo | URL, { signal, ...options }: RequestInit = {}) {
  const request = new Request(url instanceof Request ? url : String(url), options);
  const { events } = system;
  system.requests.push(request.url);

  return new Promise<Response>((resolve, reject) => {
    const fail = () => reject(new TypeError('Network request failed'));
    if (signal?.aborted) return reject(signal.reason);
    if (!system.isOnline || !request.url.startsWith(address)) return fail();
    signal?.addEventListener('abort', () => reject(signal.reason));
    answer(request).then((response) => {
      // An app that was killed meanwhile hears nothing any more.
      if (events !== system.events) return;
      if (response.type === 'error') fail();
      else resolve(response);
    });
  });
}
