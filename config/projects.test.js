// Packages add permissions to the phones' projects without a word; this reads what would be generated.
const { execFileSync } = require('node:child_process');

const { _internal, locales } = JSON.parse(
  execFileSync(process.execPath, [require.resolve('expo/bin/cli'), 'config', '--type=introspect', '--json'], {
    env: { ...process.env, EXPO_NO_TELEMETRY: '1', EXPO_OFFLINE: '1' },
    // What Expo says beside its answer is shown only when it fails.
    stdio: 'pipe',
  }),
);
const { android, ios } = _internal.modResults;

test('Android is asked only for what the app uses', () => {
  const asked = android.manifest.manifest['uses-permission']
    .filter(({ $ }) => $['tools:node'] !== 'remove')
    .map(({ $ }) => $['android:name'].replace('android.permission.', ''));
  expect(asked.sort()).toEqual([
    'ACCESS_COARSE_LOCATION',
    'ACCESS_FINE_LOCATION',
    // For the phone's address, which a payment names.
    'ACCESS_WIFI_STATE',
    'INTERNET',
    'POST_NOTIFICATIONS',
    'VIBRATE',
  ]);
});

test("Android's releases keep all that is in them", () => {
  const properties = Object.fromEntries(android.gradleProperties.map(({ key, value }) => [key, value]));
  expect(properties['android.enableMinifyInReleaseBuilds']).toBe('false');
  // Gradle refuses the one without the other.
  expect(properties['android.enableShrinkResourcesInReleaseBuilds']).not.toBe('true');
});

test('no phone draws the app from right to left', () => {
  expect(android.manifest.manifest.application[0].$['android:supportsRtl']).toBe('false');
  expect(ios.infoPlist.ExpoLocalization_supportsRTL).toBe(false);
});

test('no Android phone changes the colours of the app, and of its codes', () => {
  const { item } = android.styles.resources.style.find(({ $ }) => $.name === 'AppTheme');
  expect(item).toContainEqual({ $: { name: 'android:forceDarkAllowed' }, _: 'false' });
});

test.each(['en', 'nl', 'fr', 'de'])('all that an iPhone is asked for has its reason in %s', (language) => {
  const asked = Object.keys(ios.infoPlist).filter((key) => key.includes('UsageDescription'));
  expect(Object.keys(locales[language].ios).sort()).toEqual(asked.sort());
});

test('an iPhone runs the app with a free account, which allows no push messages', () => {
  expect(ios.entitlements).not.toHaveProperty('aps-environment');
});
