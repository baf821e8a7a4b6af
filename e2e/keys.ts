import { expect, type Locator } from '@playwright/test';

/** Goes on with Tab, or the key given, until the control has the focus, and presses Enter. */
export async function use(control: Locator, key = 'Tab') {
  const { keyboard } = control.page();
  const hasFocus = () => control.evaluate((element) => element === document.activeElement);
  for (let presses = 0; presses < 20 && !(await hasFocus()); presses++) await keyboard.press(key);
  await expect(control).toBeFocused();
  await keyboard.press('Enter');
}
