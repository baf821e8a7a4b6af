// Opens the catalogue of components in the browser.
import { bundlerAt, bundlerSettings } from './bundler.mjs';
import { installPackages, run } from './tools.mjs';

await installPackages();
run('node', bundlerAt(process.env.PORT ?? '8082'), {
  ...bundlerSettings,
  EXPO_OVERRIDE_METRO_CONFIG: 'catalogue/metro.config.js',
});
