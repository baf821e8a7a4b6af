// Opens the catalogue of components in the browser.
import { installPackages, run } from './tools.mjs';

installPackages();
run('expo', ['start', '--web', '--port', process.env.PORT ?? '8082'], {
  EXPO_OVERRIDE_METRO_CONFIG: 'catalogue/metro.config.js',
  EXPO_NO_TELEMETRY: '1',
  EXPO_NO_TYPESCRIPT_SETUP: '1',
});
