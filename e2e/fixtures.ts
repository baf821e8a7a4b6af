import { test as base, expect, type Page } from '@playwright/test';
import { createSandbox } from '../sandbox/server';
import { checkAccessibility } from './accessibility';
import { morning } from './planner';
import { controlSandbox, type Sandbox } from './sandbox';
import { serveApp } from './serveApp';
import { seedStoredState } from './storedState';

export { expect };

type OfJourney = {
  /** Sets the scene. Every journey finds it as new, its orders going by the clock of `setClockToMorning`. */
  sandbox: Sandbox;
  /** Journeys about the welcome turn this on with `test.use`; the others begin with it answered. */
  isFirstStart: boolean;
  /** An app that shares nothing with the journey's own but the sandbox. */
  otherDevice: Page;
};

type OfWorker = { addresses: { app: string; sandbox: string } };

const risingScreen = '[style*="opacity: 0"][style*="translateY"]';
const movingPanel = '[role="dialog"] > * > [style*="translateY"]:not([style*="translateY(0px)"])';

/** Screens and panels on their way in. */
export const moving = `${risingScreen}, ${movingPanel}`;

/** Between two steps, what rises seems to stand still, and would slip from under a press. */
const waitForScreens = (page: Page) => page.addLocatorHandler(page.locator(moving).first(), async () => {});

const welcomeAnswered = { app: { permissionModalShowed: true, useNativeLanguage: true } };

/** Journeys run side by side: each worker has a sandbox and an app of its own, on free ports. */
export const test = base.extend<OfJourney, OfWorker>({
  addresses: [
    // biome-ignore lint/correctness/noEmptyPattern: Playwright reads from this pattern what a fixture needs.
    async ({}, use) => {
      const sandbox = createSandbox();
      const sandboxAddress = await sandbox.listen(0);
      const app = await serveApp(sandboxAddress);
      await use({ app: app.address, sandbox: sandboxAddress });
      await Promise.all([app.close(), sandbox.close()]);
    },
    { scope: 'worker' },
  ],

  baseURL: ({ addresses }, use) => use(addresses.app),

  sandbox: [
    async ({ addresses }, use) => {
      const sandbox = controlSandbox(addresses.sandbox);
      await sandbox.reset();
      await sandbox.setOrderClock(morning);
      await use(sandbox);
    },
    { auto: true },
  ],

  isFirstStart: [false, { option: true }],

  context: async ({ context, baseURL, isFirstStart }, use) => {
    if (!isFirstStart) await seedStoredState(context, String(baseURL), welcomeAnswered);
    context.on('page', waitForScreens);
    // A press counts for five seconds. On a busy machine an order takes longer, and its page would wait for another.
    await context.addInitScript(() => {
      Object.defineProperty(navigator, 'userActivation', { value: { isActive: true }, configurable: true });
    });
    const refusals: string[] = [];
    context.on('console', (message) => {
      if (message.text().includes('Content Security Policy')) refusals.push(message.text());
    });
    await use(context);
    expect(refusals, 'The headers of the web host (scripts/headers.ts) forbid what the app does').toEqual([]);
  },

  page: async ({ page }, use) => {
    const finishChecking = await checkAccessibility(page);
    await use(page);
    await finishChecking();
    // A request that is answered by a journey may still be under way.
    if (!page.isClosed()) await page.unrouteAll({ behavior: 'ignoreErrors' });
  },

  otherDevice: async ({ browser, baseURL }, use) => {
    const context = await browser.newContext();
    await seedStoredState(context, String(baseURL), welcomeAnswered);
    context.on('page', waitForScreens);
    await use(await context.newPage());
    await context.close();
  },
});
