// How Expo is started to serve the app, or the catalogue, while one works on it.

/** Only this machine gets in, unless the sandbox is opened to others: Expo knows no more than these two. */
const host = ['', 'localhost', '127.0.0.1', '::1'].includes(process.env.SANDBOX_LISTEN_ON ?? '')
  ? 'localhost'
  : 'lan';

export const bundlerAt = (port) => [
  // Android's emulator asks at 127.0.0.1, which "localhost" need not mean.
  '--dns-result-order=ipv4first',
  'node_modules/expo/bin/cli',
  ...['start', '--web', '--port', port, '--host', host],
];

export const bundlerSettings = {
  EXPO_NO_DEPENDENCY_VALIDATION: '1',
  EXPO_NO_TELEMETRY: '1',
  EXPO_NO_TYPESCRIPT_SETUP: '1',
};
