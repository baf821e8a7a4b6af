import type { Page } from '@playwright/test';
import { expect, moving, test } from './fixtures';
import { use } from './keys';
import { logIn } from './login';
import { button, heading } from './parts';
import { planTrip, tripRows } from './planner';
import {
  expectThanks,
  payButton,
  product,
  skipValidation,
  terms,
  untilOnProviderPage,
  viewBasket,
} from './purchase';

// A laptop's window at 400 % zoom.
test.use({ viewport: { width: 320, height: 256 } });

/** What Tab leads to on the open page, but lies outside the window or under something else of its screen. */
async function recordHiddenFocus(page: Page): Promise<string[]> {
  const hidden: string[] = [];
  await page.exposeFunction('tellHidden', (name: string) => hidden.push(name));
  await page.evaluate(() =>
    document.addEventListener('keyup', ({ key }) => {
      const focused = document.activeElement;
      if (key !== 'Tab' || !focused || focused === document.body) return;
      const { left, right, top, bottom } = focused.getBoundingClientRect();
      const seen = document.elementFromPoint((left + right) / 2, (top + bottom) / 2);
      const isCovered = focused.closest('main')?.contains(seen) && !focused.parentElement?.contains(seen);
      if (!seen || isCovered)
        Reflect.get(window, 'tellHidden')(`${document.title}: ${focused.ariaLabel || focused.textContent}`);
    }),
  );
  return hidden;
}

test('in the lowest window the keyboard leads from a trip to its ticket, and the focus stays in sight', async ({
  page,
  sandbox,
}) => {
  await sandbox.setSituations({ traffic: 'onTime', orderSeconds: 0 });
  await logIn(page);
  await planTrip(page, 'Quelmar', 'Zevrany');
  const hidden = await recordHiddenFocus(page);

  await use(tripRows(page).first());
  await expect(button(page, 'Buy a ticket')).toBeEnabled();
  await use(button(page, 'Buy a ticket'));
  await use(product(page, 'Standard ticket').getByRole('button', { name: 'Increment' }));
  await use(viewBasket(page));

  await expect(heading(page, 'Checkout')).toBeFocused();
  await expect(heading(page, 'Checkout')).toBeInViewport({ ratio: 1 });
  await use(terms(page));
  await use(payButton(page));
  await use(button(page, /^Payment method ?Girolane$/));
  await use(payButton(page));
  await use(button(await untilOnProviderPage(page), 'Pay'));
  await skipValidation(page);
  await expectThanks(page);
  // Until the screen has come in, the presses would lead nowhere.
  await expect(heading(page, 'Thank you for your purchase!')).toBeFocused();

  await use(button(page, 'Go to purchases'));
  await use(button(page, 'Ticket QR Code'));
  const ticket = page.getByRole('dialog', { name: 'Ticket QR Code' });
  await expect(ticket.locator('img')).toBeInViewport({ ratio: 1 });
  await use(button(page, 'Close'));
  await expect(button(page, 'Ticket QR Code')).toBeInViewport();
  expect(hidden).toEqual([]);
});

test("in the lowest window the browser's Back leads to where the list was left", async ({
  page,
  sandbox,
}) => {
  await sandbox.setSituations({ traffic: 'onTime' });
  await planTrip(page, 'Quelmar', 'Zevrany');
  await tripRows(page).last().click();
  await expect(heading(page, 'Journey info')).toBeFocused();
  await expect(heading(page, 'Journey info')).toBeInViewport({ ratio: 1 });
  await page.goBack();
  await expect(tripRows(page).last()).toBeFocused();
  await expect(tripRows(page).last()).toBeInViewport();
});

test.describe('on a phone held sideways', () => {
  test.use({ viewport: { width: 800, height: 280 }, hasTouch: true });

  test('a finger reaches the last button of a panel, and draws the panel down', async ({ page }) => {
    const screen = await page.context().newCDPSession(page);
    const drag = async (from: number, to: number) => {
      const touch = (type: string, ...heights: number[]) =>
        screen.send('Input.dispatchTouchEvent', {
          type: type as 'touchMove',
          touchPoints: heights.map((y) => ({ x: 400, y })),
        });
      await touch('touchStart', from);
      for (let part = 1; part <= 8; part++) {
        // So slowly that the browser would take it for a scroll of the page.
        await page.waitForTimeout(50);
        await touch('touchMove', from + (part / 8) * (to - from));
      }
      await touch('touchEnd');
    };

    await page.goto('/stboard?stationName=Quelmar');
    const confirm = button(page, 'Confirm');
    const openPanel = async () => {
      await button(page, /^Time: /).tap();
      await expect(confirm).toBeVisible();
      await expect(page.locator(moving)).toHaveCount(0);
    };
    await openPanel();
    await drag(80, 275);
    await expect(confirm).toBeHidden();

    await openPanel();
    await expect(async () => {
      await drag(260, 20);
      await expect(confirm).toBeInViewport({ ratio: 1, timeout: 500 });
    }).toPass();
  });
});
