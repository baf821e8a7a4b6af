import type { Page } from '@playwright/test';
import { expect, test } from './fixtures';
import { button } from './parts';
import type { Sandbox } from './sandbox';

/** A page that is not the app's; what stands behind the "?" has to be there when the payment comes back. */
const returnPath = '/page.css?tab=1';

async function openPaymentPage(page: Page, { address }: Sandbox, paymentProductId: number) {
  const created = await page.request.post(`${address}/payments/payments`, {
    headers: { 'X-API-KEY': 'journey' },
    data: {
      order: {
        amountOfMoney: { amount: 1250, currencyCode: 'EUR' },
        references: { merchantReference: '<R1>' },
      },
      redirectPaymentMethodSpecificInput: {
        paymentProductId,
        redirectionData: { returnUrl: address + returnPath },
      },
    },
  });
  await page.goto((await created.json()).merchantAction.redirectData.redirectURL);
  await expect(page.getByText('<R1>')).toBeVisible();
}

const untilBack = (page: Page) => page.waitForURL(/page\.css\?tab=1&paymentId=/);

test("the provider's page takes a payment, and leads back to the app, also when it is opened again", async ({
  page,
  sandbox,
}) => {
  await openPaymentPage(page, sandbox, 841);
  await expect(page.getByRole('button')).toHaveText(['Pay', 'Cancel']);
  await button(page, 'Pay').click();
  await untilBack(page);
  expect(await sandbox.readPayments()).toMatchObject([{ status: 'CAPTURED' }]);
  await page.goBack();
  await untilBack(page);
});

test('the page opens the bank app, and goes on once that has confirmed', async ({
  page,
  context,
  sandbox,
}) => {
  await openPaymentPage(page, sandbox, 3104);
  await expect(page.getByRole('link', { name: 'Open the bank app' })).toHaveAttribute(
    'href',
    /^sandboxbank:/,
  );

  const control = await context.newPage();
  await control.goto(sandbox.address);
  await control.getByRole('button', { name: 'Confirm in the bank app' }).click();
  await expect(control.locator('#payments').getByText('CAPTURED')).toBeVisible();
  await untilBack(page);
});
