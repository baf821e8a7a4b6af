import { setTimeout as wait } from 'node:timers/promises';
import { expect, test } from '@playwright/test';
import { createSandbox } from '../../sandbox/server';
import { newPhone } from './kit/phone';

test.describe.configure({ timeout: 180_000 });

for (const system of ['android', 'ios'] as const) {
  test(`a traveller's way through the release for ${system}`, async () => {
    const sandbox = createSandbox();
    const phone = await newPhone({ system, folder: `dist/phones`, sandboxAddress: await sandbox.listen(0) });
    phone.start();
    await phone.press('Continue');
    await wait(1000);
    phone.end();
    await sandbox.close();
    expect([...phone.complaints]).toEqual([]);
  });
}
