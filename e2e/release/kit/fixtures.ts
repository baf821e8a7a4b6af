import { mkdirSync, rmSync, writeFileSync } from 'node:fs';
import { join } from 'node:path';
import { pathToFileURL } from 'node:url';
import { test as base, expect } from '@playwright/test';
import { createSandbox } from '../../../sandbox/server';
import { morning } from '../../planner';
import { controlSandbox, type Sandbox } from '../../sandbox';
import type { System } from './native/host';
import { newPhone, type Phone } from './phone';
import { root } from './root';

export { expect };

/** Both systems' scripts, as `npm run bundle:phones` leaves them. */
export const release = join(root, 'dist/phones');

type Fixtures = {
  system: System;
  sandbox: Sandbox;
  /** It has the app's release, not yet started. The journey fails at whatever it refuses. */
  phone: Phone;
  /** Part of a journey. What is in sight at its end is checked, and drawn in dist/screens. */
  step: (name: string, work: () => Promise<unknown>) => Promise<void>;
};

export const test = base.extend<Fixtures>({
  system: ['android', { option: true }],

  // biome-ignore lint/correctness/noEmptyPattern: Playwright reads from this pattern what a fixture needs.
  sandbox: async ({}, use) => {
    const services = createSandbox();
    const sandbox = controlSandbox(await services.listen(0));
    await sandbox.setOrderClock(morning);
    await use(sandbox);
    await services.close();
  },

  phone: async ({ system, sandbox }, use) => {
    const phone = await newPhone({ system, folder: release, sandboxAddress: sandbox.address });
    await use(phone);
    phone.end();
    expect([...phone.complaints], 'What a phone refuses').toEqual([]);
  },

  step: async ({ system, phone, page }, use) => {
    const folder = join(root, 'dist/screens', system);
    rmSync(folder, { recursive: true, force: true });
    mkdirSync(folder, { recursive: true });
    await page.setViewportSize(phone.window);
    /** Each with the screen that showed it first. */
    const faults = new Map<string, string>();
    let count = 0;

    const draw = async (name: string) => {
      const file = join(folder, `${String(++count).padStart(2, '0')}-${name.replaceAll(' ', '-')}.html`);
      writeFileSync(file, phone.draw());
      await page.goto(pathToFileURL(file).href);
      await page.screenshot({ path: file.replace('.html', '.png') });
    };

    await use((name, work) =>
      test.step(name, async () => {
        await work();
        await phone.rest();
        for (const fault of phone.layoutFaults()) if (!faults.has(fault)) faults.set(fault, name);
        await draw(name);
      }),
    );
    expect(Object.fromEntries(faults), "What the phone's layout spoils").toEqual({});
  },
});
