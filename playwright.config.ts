import { defineConfig } from '@playwright/test';
import { appAddress, findBrowser } from './e2e/environment';

/** Journeys through the bundled app in a real browser, each against a freshly reset sandbox. */
export default defineConfig({
  testDir: 'e2e',
  workers: 1,
  forbidOnly: Boolean(process.env.CI),
  reporter: [['list']],
  expect: { timeout: 15_000 },
  use: {
    baseURL: appAddress,
    viewport: { width: 400, height: 800 },
    locale: 'en-GB',
    trace: 'retain-on-failure',
    launchOptions: {
      executablePath: findBrowser(),
      args: ['--disable-gpu', '--disable-background-networking'],
    },
  },
  webServer: [
    { command: 'node --import tsx e2e/serveApp.ts', url: appAddress },
    {
      command: 'node --import tsx sandbox/server.ts',
      url: 'http://localhost:8190',
      env: { SANDBOX_PORT: '8190' },
    },
  ],
});
