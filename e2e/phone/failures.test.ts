import { screen } from '@testing-library/react-native';
import { createElement } from 'react';
import { heading, phone, press, sandbox, startAtHome, warnings } from './kit';

/** The parts that fail whenever they are drawn. */
const broken = new Set<string>();

const parts = {
  Home: '@/features/Home/screens/Home',
  AppTabBar: '@/navigation/root/AppTabBar',
  SplashScreen: '@/app/SplashScreen',
  NetworkStateListener: '@/app/listeners/NetworkStateListener',
};

for (const [name, file] of Object.entries(parts)) {
  jest.doMock(file, () => {
    const actual = jest.requireActual(file);
    const draw = (props: object) => {
      if (broken.has(name)) throw new Error('Broken on purpose');
      return createElement(actual[name], props);
    };
    return { ...actual, [name]: draw };
  });
}

const hideSystemPicture = jest.fn();
jest.doMock('expo-splash-screen', () => ({ hide: hideSystemPicture, preventAutoHideAsync: async () => {} }));

async function startWithBroken(part: keyof typeof parts) {
  broken.clear();
  await startAtHome();
  broken.add(part);
  hideSystemPicture.mockClear();
  await phone.start();
  await screen.findByRole('button', { name: 'Try again' });
  // React tells of what a boundary has caught.
  expect(String(warnings.splice(0))).toContain('Broken on purpose');
}

test.each([
  ['SplashScreen', 'SplashScreen'],
  ['AppTabBar', 'the tab bar'],
  ['NetworkStateListener', 'the app'],
] as const)('a broken %s is reported as %s, and can be tried again', async (part, place) => {
  await startWithBroken(part);
  expect(hideSystemPicture).toHaveBeenCalled();
  expect(screen.queryByRole('button', { name: 'Back' })).toBeNull();
  expect(await sandbox.readLog('crashReporting')).toContain(`Drawing ${place}: Broken on purpose`);

  broken.clear();
  await press('Try again');
  await heading('Shortcuts to your places');
  await screen.findByRole('tab', { name: /^Home/ });
});

test('a broken Home leaves the other tabs usable', async () => {
  await startWithBroken('Home');
  expect(screen.queryByRole('button', { name: 'Back' })).toBeNull();
  await press(screen.getByRole('tab', { name: /^Purchases/ }));
  expect(screen.getByRole('tab', { name: /^Purchases/ })).toBeSelected();
  expect(screen.queryByRole('button', { name: 'Try again' })).toBeNull();
});
