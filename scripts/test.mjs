// Checks everything: types, lint, unit tests, and journeys through the bundled app in a real browser and on phones.
import { existsSync, mkdirSync, readFileSync, rmSync } from 'node:fs';
import { join } from 'node:path';
import { checkFirstScripts } from './sizes.mjs';
import { bundle, installPackages, root, run } from './tools.mjs';

installPackages();

const settings = { APP_SETTINGS: 'config/test.env' };
const reports = join(root, 'dist', 'reports');
const total = { passed: 0, failed: 0 };

const count = (passed, failed) => {
  total.passed += passed;
  total.failed += failed;
};

/** Adds up what a test runner wrote down; one that failed without a failed test counts as a failure too. */
function countReport(isFine, file, read) {
  const { passed, failed } = existsSync(file)
    ? read(JSON.parse(readFileSync(file, 'utf8')))
    : { passed: 0, failed: 0 };
  count(passed, isFine ? failed : Math.max(failed, 1));
}

function check(name, command, ...args) {
  console.log(`\n${name}`);
  if (!run(command, args, settings)) count(0, 1);
}

function unitTests() {
  console.log('\nUnit tests');
  const file = join(reports, 'unit.json');
  const isFine = run('jest', ['--json', `--outputFile=${file}`], settings);
  countReport(isFine, file, ({ numPassedTests, numFailedTests }) => ({
    passed: numPassedTests,
    failed: numFailedTests,
  }));
}

const headlessShell = 'chromium-headless-shell';

/** The browser is the machine's own; on Debian the quickest one is installed where we may. */
function findOrInstallBrowser() {
  const maySetUp = process.getuid?.() === 0 && existsSync('/usr/bin/apt-get') && !process.env.BROWSER_PATH;
  if (maySetUp && !existsSync(`/usr/bin/${headlessShell}`)) {
    console.log('Installing Chromium …');
    run('apt-get', ['update', '-qq']);
    run('apt-get', ['install', '-y', '-qq', headlessShell], { DEBIAN_FRONTEND: 'noninteractive' });
  }
  if (
    run('node', ['--import', 'tsx', '-e', "process.exit(require('./e2e/findBrowser').findBrowser() ? 0 : 1)"])
  )
    return true;
  console.error('No Chromium or Chrome was found: install one, or name it in BROWSER_PATH.');
  return false;
}

function makeBundle() {
  console.log('\nThe bundle for the browser');
  const isMade = bundle('web', 'dist/web', settings);
  if (!isMade || !checkFirstScripts('dist/web')) count(0, 1);
  return isMade;
}

function makePhoneScripts() {
  console.log('\nThe scripts for phones');
  if (!bundle('phones', 'dist/phones', settings)) count(0, 1);
  if (!bundle('catalogue', 'dist/catalogue', settings)) count(0, 1);
}

function journeys() {
  console.log('\nJourneys through the bundles');
  const file = join(reports, 'journeys.json');
  const isFine =
    findOrInstallBrowser() &&
    run('playwright', ['test', '--reporter=list,json'], { ...settings, PLAYWRIGHT_JSON_OUTPUT_NAME: file });
  countReport(isFine, file, ({ stats }) => ({
    passed: stats.expected + stats.flaky,
    failed: stats.unexpected,
  }));
}

rmSync(reports, { recursive: true, force: true });
mkdirSync(reports, { recursive: true });
check('Types', 'tsc');
check('Lint', 'biome', 'check', '.');
unitTests();
makePhoneScripts();
if (makeBundle()) journeys();

console.log(`\n${total.passed} passed, ${total.failed} failed`);
process.exitCode = total.failed > 0 ? 1 : 0;
