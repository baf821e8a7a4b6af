// Takes the README's pictures anew, from the bundled app in Chromium or Chrome.
import { bundle, installPackages, run } from './tools.mjs';

await installPackages();
const settings = { APP_SETTINGS: 'config/test.env' };
const areTaken =
  bundle('web', 'dist/web', settings) &&
  run('playwright', ['test', '--config=screenshots.config.ts', '--project=browser'], settings);
process.exitCode = areTaken ? 0 : 1;
