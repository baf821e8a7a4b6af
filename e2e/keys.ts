import { expect, type Locator } from '@playwright/test';

/** Goes on with Tab, or the key given, until the control has the focus, and presses Enter. */
export async function use(control: Locator, key = 'Tab') {
  const { keyboard } = control.page();
  const hasFocus = () => control.evaluate((element) => element === document.activeElement);
  // A screen that comes in meanwhile takes the focus along, and the way begins anew.
  await expect(async () => {
    for (let presses = 0; presses < 20 && !(await hasFocus()); presses++) await keyboard.press(key);
    expect(await hasFocus()).toBe(true);
  }).toPass({ timeout: 30_000 });
  await keyboard.press('Enter');
}
