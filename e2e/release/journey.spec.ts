import { travellers } from '../../sandbox/profile/travellers';
import { compile } from './kit/compile';
import { expect, release, test } from './kit/fixtures';
import { findScript } from './kit/script';

test.describe.configure({ timeout: 300_000 });

/** Packages look whether these are there before they use them, or use them in browsers alone. */
const namesAskedFor = ['FinalizationRegistry', 'Image', 'Worker', 'regeneratorRuntime', 'require'];

/** Of these, the kit learns from the packages what they take and answer. */
type NativeModules = {
  ExpoHaptics: { notificationAsync: (type: string) => Promise<void> };
  ExpoDevice: { getDeviceTypeAsync: () => Promise<number> };
};

for (const system of ['android', 'ios'] as const) {
  test.describe(`the release for ${system}`, () => {
    test.use({ system });

    test('carries a traveller from the first start to a ticket', async ({ phone, sandbox, step }) => {
      const { press, see, type } = phone;
      const choose = async (field: string, place: string) => {
        await type(field, place);
        await press(place);
      };

      await step('welcome', async () => {
        phone.start();
        await see('Continue');
      });
      await step('home', () => press('Continue'));
      await step('trips', async () => {
        await press(/^From:/);
        await choose('Search departure', 'Naskerra');
        await press(/^To:/);
        await choose('Search destination', 'Zevrany');
        await see('Later trains');
      });
      await step('trip', async () => {
        await press(await phone.seeTestId('routeplanner.trips.list.item'));
        await see('Buy a ticket');
      });
      await step('board', async () => {
        await phone.goBack();
        await see('Later trains');
        await press(/^Stations/);
        await choose('Search for a station', 'Quelmar');
        await see('Departures');
      });
      await step('account', async () => {
        await press(/^My ORVEL/);
        await press('Log in');
        await phone.logIn(travellers.withOneCard);
        await see('Log out');
        await phone.untilGone('Loading...');
      });
      await step('products', async () => {
        await press(/^Purchases/);
        await press('New purchase');
        await press(/^From:/);
        await choose('Search departure', 'Naskerra');
        await choose('Search arrival', 'Zevrany');
        // The last one in sight is a bike's.
        await press('Increment');
      });
      await step('checkout', async () => {
        await press('View basket');
        await see(/^I accept the/);
        // Still disabled, it leads to what is missing.
        await press(/^Pay €/);
        await see(/^To finish your purchase, accept/);
        await press(/^I accept the/);
      });
      await step('payment methods', async () => {
        await press(/^Pay €/);
        await see('New payment methods');
      });
      await step('payment', async () => {
        await press('Payment method Girolane');
        await press(/^Pay €/);
        await see('Please confirm');
      });
      await step('payment after the bank app', async () => {
        await phone.webPageGoesTo('cardbank://confirm');
        await see('You are redirected');
        await phone.endWebPage();
        await phone.returnToApp();
        await phone.untilGone('You are redirected');
      });
      await step('thanks', async () => {
        await phone.webPageGoesTo(await sandbox.pressOnPaymentPage('confirm'));
        await see('Thank you for your purchase!');
      });
      await step('ticket after a restart', async () => {
        phone.start();
        await press(/^Purchases/);
        await see('Bike ticket');
      });
      await step('enlarged code', async () => {
        await press('Ticket QR Code');
        await see('Close');
      });
      await step('ticket again', async () => {
        phone.native().startScreenReader();
        await press('Close');
        await expect.poll(() => phone.native().heard()).toBe('Ticket QR Code');
      });
      await step('ticket without the secrets', async () => {
        phone.damageSecrets(/root/);
        phone.start();
        await press(/^Purchases/);
        await see('Bike ticket');
      });
      await step('trips by a link', async () => {
        phone.start('velmora://query?departure=Naskerra&destination=Zevrany&time=09:00');
        await see('09:28');
      });
      await step('home without a connection', async () => {
        phone.setOnline(false);
        phone.start();
        await see('Add a place');
      });
    });

    test('goes by the clock of the place that its traveller has come to', async ({ phone }) => {
      const search = (time: string) => `velmora://query?departure=Naskerra&destination=Zevrany&time=${time}`;
      let run: unknown;
      const hasStartedAnew = () => phone.native() !== run;
      phone.start();
      await phone.press('Continue');
      await phone.see('Add a place');
      phone.start(search('09:00'));
      await phone.see('09:28');

      run = phone.native();
      phone.travelTo('Africa/Abidjan');
      await phone.rest();
      expect(hasStartedAnew(), 'for another name of the same time').toBe(false);
      phone.travelTo('America/Halifax');
      await expect.poll(hasStartedAnew).toBe(true);
      await phone.see('Add a place');
      await phone.rest();
      await phone.see('Add a place');

      run = phone.native();
      await phone.press(/^Purchases/);
      await phone.press('New purchase');
      phone.travelTo('Europe/Athens');
      await phone.rest();
      expect(hasStartedAnew(), 'during a purchase').toBe(false);
      phone.native().openLink('velmora://home');
      await expect.poll(hasStartedAnew).toBe(true);
      await phone.see('Add a place');

      phone.travelTo('America/Halifax', search('15:00'));
      await phone.see('15:28');

      run = phone.native();
      phone.setOnline(false);
      phone.travelTo('Europe/Athens');
      await phone.rest();
      phone.setOnline(true);
      await phone.rest();
      expect(hasStartedAnew(), 'before one goes Home').toBe(false);
      await phone.see('15:28');
      await phone.press('Back');
      await expect.poll(hasStartedAnew).toBe(true);

      run = phone.native();
      phone.learnTimeZone('Europe/London');
      await expect.poll(hasStartedAnew, 'for a zone that the phone learns late').toBe(true);
      await phone.see('Add a place');
    });

    test('names nothing that the phone lacks', async ({ phone }) => {
      phone.start();
      const undeclared = await compile(findScript(release, system));
      expect(undeclared).toContain('setTimeout');
      const isKnown = (name: string) => name in phone.globals() || namesAskedFor.includes(name);
      expect(undeclared.filter((name) => !isKnown(name))).toEqual([]);
    });

    test('is refused what the phone would refuse', async ({ phone }) => {
      phone.start();
      const { modules } = phone.globals().expo as { modules: NativeModules };
      await modules.ExpoHaptics.notificationAsync('no-such-feedback').catch(() => {});
      await modules.ExpoDevice.getDeviceTypeAsync();
      expect([...phone.complaints]).toEqual([
        'ExpoHaptics.notificationAsync does not know ["no-such-feedback"].',
        expect.stringContaining('ExpoDevice.getDeviceTypeAsync answers null'),
      ]);
      phone.complaints.clear();
    });
  });
}
