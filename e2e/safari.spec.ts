import { testCards } from '../sandbox/payments/testCards';
import { expect } from './fixtures';
import { travellers } from './login';
import { test } from './safari';
import { scanPicture } from './scanCode';
import { decipher } from './storedState';

test.slow();

test("in Safari's engine the app starts, and a ticket that is bought in it has its code after a reload", async ({
  safari,
  sandbox,
  context,
}) => {
  await sandbox.setSituations({ orderSeconds: 0 });
  await sandbox.setOrderClock(Date.now());
  await safari.press('Continue');
  await safari.press('Purchases');
  await safari.press('New purchase');
  await safari.press(/^From:/);
  await safari.type('Search departure', 'Quelmar');
  await safari.press('Quelmar');
  await safari.type('Search arrival', 'Zevrany');
  await safari.press('Zevrany');
  await safari.press('Increment');
  await safari.press('View basket');

  await safari.press('Log in');
  await safari.press(new RegExp(travellers.withOneCard.email));

  await safari.type(/^I accept the/, ' ');
  await safari.press(/^Pay €/);
  const windows = await safari.countWindows();
  await safari.press(/^Payment method ?Girolane$/);
  await safari.press(/^Pay €/);
  await safari.press('Open payment page');
  await safari.see('Pay');
  await safari.press('Close');
  await safari.press('Cancel payment');
  await expect.poll(safari.countWindows, 'The page of a cancelled payment goes').toBe(windows);

  await safari.press('Edit');
  await safari.press(/^Payment method ?Aurelo$/);
  await safari.press(/^Pay €/);
  await safari.type('Card number', testCards.plain);
  await safari.type('Expiry date', '1240');
  await safari.type('CVC', '737');
  await safari.press(/^Pay €/);
  await safari.see('Thank you for your purchase!');

  const isKept = async () => /"base64":"/.test(await safari.run(decipher, 'storage'));
  await expect.poll(isKept, 'The app keeps the ticket and its code').toBe(true);

  // Now they can only come from there.
  await sandbox.setSituations({ services: { sales: 'unreachable' } });
  await safari.reload();
  await safari.press(/^Purchases/);
  await safari.press('Ticket QR Code');
  const order = (await sandbox.readOrders()).at(-1);
  await expect
    .poll(async () => scanPicture(context, await safari.takePicture()))
    .toContain(`VELMORA ${order?.receivables[0]?.ticketNumber}`);
});
