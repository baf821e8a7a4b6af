import { availableParallelism } from 'node:os';
import { defineConfig } from '@playwright/test';
import { findBrowser } from './e2e/findBrowser';

// As for the unit tests, in jest.config.js.
process.env.TZ = 'UTC';

/**
 * Journeys through the bundled app in a real browser; e2e/fixtures.ts gives each its app and its sandbox. Those in
 * e2e/release run the phones' scripts, and need the browser only to draw.
 */
export default defineConfig({
  testDir: 'e2e',
  // The files named *.test.ts, in e2e/phone, are Jest's.
  testMatch: '*.spec.ts',
  fullyParallel: true,
  // A journey also waits: for answers, and for what moves. "100%" would count cores that a container may not use.
  workers: availableParallelism(),
  projects: [
    // The longest begin first: at the end they would run alone.
    { name: 'phones', testMatch: 'release/*.spec.ts' },
    { name: 'browser', testIgnore: 'release/*' },
  ],
  forbidOnly: Boolean(process.env.CI),
  reporter: [['list']],
  // They end what hangs: on a busy machine a journey may take its time.
  timeout: 180_000,
  expect: { timeout: 30_000 },
  use: {
    viewport: { width: 400, height: 800 },
    locale: 'en-GB',
    // On Windows, browsers go by the system's zone, whatever the variable says.
    timezoneId: process.env.TZ,
    // A journey about something else finds the bundle as it is served, and its requests can be held back.
    serviceWorkers: 'block',
    // To record how a journey went, add `--trace on`: it takes half as much work again.
    screenshot: 'only-on-failure',
    launchOptions: {
      executablePath: findBrowser(),
      args: [
        '--disable-gpu',
        '--disable-background-networking',
        // A journey ends before its scripts have repaid what the browser spends on making them faster.
        '--js-flags=--no-maglev --no-turbofan',
      ],
    },
  },
});
