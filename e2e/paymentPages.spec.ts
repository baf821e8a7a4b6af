import type { Page } from '@playwright/test';
import { expect, test } from './fixtures';
import type { Sandbox } from './sandbox';

const returnUrl = 'com.velmora.app://payment';

/** Shows a new payment's page in a frame of another origin, as the app does, and notes what that page tells. */
async function openPaymentPage(page: Page, sandbox: Sandbox, paymentProductId: number) {
  const created = await page.request.post(`${sandbox.address}/payments/payments`, {
    headers: { 'X-API-KEY': 'journey' },
    data: {
      order: {
        amountOfMoney: { amount: 1250, currencyCode: 'EUR' },
        references: { merchantReference: '<R1>' },
      },
      redirectPaymentMethodSpecificInput: { paymentProductId, redirectionData: { returnUrl } },
    },
  });
  const address: string = (await created.json()).merchantAction.redirectData.redirectURL;

  const told: string[] = [];
  await page.exposeFunction('note', (next: string) => told.push(next));
  await page.goto(`${sandbox.address.replace('localhost', '127.0.0.1')}/page.css`);
  await page.setContent(`
    <script>addEventListener('message', ({ data }) => note(data.address))</script>
    <iframe src="${address}" sandbox="allow-scripts allow-forms allow-same-origin" height="600"></iframe>`);
  await expect.poll(() => told).toEqual([address]);

  const frame = page.frameLocator('iframe');
  await expect(frame.getByText('<R1>')).toBeVisible();
  const checkFrame = () => page.frames()[1]?.evaluate(() => window.checkNow?.());
  await checkFrame();
  return { frame, checkFrame, lastTold: () => told.at(-1) };
}

test("the provider's page takes a payment, and leads back to the app", async ({ page, sandbox }) => {
  const { frame, lastTold } = await openPaymentPage(page, sandbox, 841);
  await expect(frame.getByRole('button')).toHaveText(['Pay', 'Cancel']);
  await frame.getByRole('button', { name: 'Pay' }).click();
  await expect.poll(lastTold).toContain(returnUrl);
  expect(await sandbox.readPayments()).toMatchObject([{ status: 'CAPTURED' }]);
});

test('cancelling ends on the cancel page, and adds nothing to the history', async ({ page, sandbox }) => {
  const { frame, checkFrame, lastTold } = await openPaymentPage(page, sandbox, 841);
  const steps = () => page.evaluate(() => history.length);
  const before = await steps();
  await frame.getByRole('button', { name: 'Cancel' }).click();
  await expect.poll(lastTold).toBe(`${sandbox.address}/provider/ncol/prod/Order_Cancel_UTF8.asp`);
  await checkFrame();
  expect(await steps()).toBe(before);
  expect(await sandbox.readPayments()).toMatchObject([{ status: 'CANCELLED' }]);
});

test('the page opens the bank app, and goes on once that has confirmed', async ({
  page,
  context,
  sandbox,
}) => {
  const { frame, lastTold } = await openPaymentPage(page, sandbox, 3104);
  await frame.getByRole('button', { name: 'Open the bank app' }).click();
  await expect.poll(lastTold).toMatch(/^sandboxbank:\/\//);

  const control = await context.newPage();
  await control.goto(sandbox.address);
  await control.getByRole('button', { name: 'Confirm in the bank app' }).click();
  await expect(control.locator('#payments').getByText('CAPTURED')).toBeVisible();
  await expect.poll(lastTold).toContain(returnUrl);
});
