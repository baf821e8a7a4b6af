// Checks everything: types, lint, unit tests, and journeys through the bundled app in a real browser and on phones.
import { once } from 'node:events';
import { existsSync, mkdirSync, openSync, readFileSync, rmSync } from 'node:fs';
import { join, relative } from 'node:path';
import { checkFirstScripts } from './sizes.mjs';
import { installPackages, root, run, start } from './tools.mjs';

await installPackages();

const settings = { APP_SETTINGS: 'config/test.env' };
const reports = join(root, 'dist', 'reports');
const total = { passed: 0, failed: 0 };
const startedAt = Date.now();

/** Tells a person who waits what goes on, and since when. */
function announce(step, what) {
  const seconds = Math.round((Date.now() - startedAt) / 1000);
  const time = `${Math.floor(seconds / 60)}:${String(seconds % 60).padStart(2, '0')}`;
  console.log(`\n[${time}] Step ${step} of 5: ${what}`);
}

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

function check(command, ...args) {
  if (!run(command, args, settings)) count(0, 1);
}

/** Most of the time a bundler keeps one core busy, so it works beside the first steps. The answer awaits its end. */
function makeBundles() {
  const log = join(reports, 'bundles.log');
  const output = openSync(log, 'w');
  const bundler = start(['scripts/bundle.mjs', 'web', 'phones', 'catalogue'], {
    stdio: ['ignore', output, output],
    env: { ...process.env, ...settings },
  });
  const end = once(bundler, 'exit');
  return async () => {
    const [code] = await end;
    if (code !== 0) console.error(readFileSync(log, 'utf8'));
    const isFine = code === 0 && checkFirstScripts('dist/web');
    if (!isFine) count(0, 1);
    return code === 0;
  };
}

function unitTests() {
  const file = join(reports, 'unit.json');
  const log = join(reports, 'unit.log');
  // Where a shell is needed, a space in an absolute path would cut it in two.
  const options = ['--json', `--outputFile=${relative(root, file)}`];
  const isFine = run('jest', options, settings, openSync(log, 'w'));
  if (!isFine) console.error(readFileSync(log, 'utf8'));
  countReport(isFine, file, ({ numPassedTests, numFailedTests }) => ({
    passed: numPassedTests,
    failed: numFailedTests,
  }));
}

/** The quickest first; not every system has it. */
const browsers = ['chromium-headless-shell', 'chromium'];

/** For the journey in Safari's engine, which is passed over where they can't be had. */
const safariPackages = ['webkit2gtk-driver', 'xvfb'];

/** The browsers are the machine's own; on Debian they are installed where we may. */
function findOrInstallBrowser() {
  const maySetUp = process.getuid?.() === 0 && existsSync('/usr/bin/apt-get') && !process.env.BROWSER_PATH;
  const programs = [browsers[0], 'WebKitWebDriver', 'Xvfb'];
  if (maySetUp && !programs.every((name) => existsSync(`/usr/bin/${name}`))) {
    console.log("Installing Chromium and Safari's engine …");
    // Another apt-get may be at work, as on a machine that has just been started.
    const aptGet = (output, ...args) => {
      const env = { DEBIAN_FRONTEND: 'noninteractive', LC_ALL: 'C' };
      return run('apt-get', ['-o', 'DPkg::Lock::Timeout=300', ...args], env, output);
    };
    // To renew its lists, it doesn't wait. A source that has gone fails for good, and the others do without it.
    const lists = join(reports, 'lists.log');
    const isLockedOut = () =>
      !aptGet(openSync(lists, 'w'), 'update') && readFileSync(lists, 'utf8').includes('Could not get lock');
    for (let tries = 0; tries < 60 && isLockedOut(); tries++) run('sleep', ['5']);
    const log = openSync(join(reports, 'browser.log'), 'w');
    browsers.some((name) => aptGet(log, 'install', '-y', name));
    aptGet(log, 'install', '-y', '--no-install-recommends', ...safariPackages);
  }
  if (
    run('node', ['--import', 'tsx', '-e', "process.exit(require('./e2e/findBrowser').findBrowser() ? 0 : 1)"])
  )
    return true;
  console.error('No Chromium or Chrome was found: install one, or name it in BROWSER_PATH.');
  return false;
}

const specsIn = ({ suites = [], specs = [] }) => [...specs, ...suites.flatMap(specsIn)];

/** One slow moment among hundreds of journeys is no fault: what fails is tried once more. Answers what passed then. */
function journeys() {
  const file = join(reports, 'journeys.json');
  const options = ['--retries=1', '--reporter=list,json'];
  const isFine =
    findOrInstallBrowser() &&
    run('playwright', ['test', ...options], { ...settings, PLAYWRIGHT_JSON_OUTPUT_NAME: file });
  let passedLate = [];
  countReport(isFine, file, (report) => {
    passedLate = specsIn(report).filter(({ tests }) => tests.some(({ status }) => status === 'flaky'));
    const { expected, flaky, unexpected } = report.stats;
    return { passed: expected + flaky, failed: unexpected };
  });
  return passedLate.map(({ file: name, line, title }) => `${name}:${line} ${title}`);
}

rmSync(reports, { recursive: true, force: true });
mkdirSync(reports, { recursive: true });
const bundlesAreMade = makeBundles();
announce(1, 'types');
check('tsc');
announce(2, 'lint');
check('biome', 'check', '.');
announce(3, 'unit tests, which write into dist/reports/unit.log');
unitTests();
announce(4, 'the bundles for browser, phones and catalogue, under way since the start');
const isBundled = await bundlesAreMade();
let passedLate = [];
if (isBundled) {
  announce(5, 'journeys through the bundles');
  passedLate = journeys();
} else console.error('Without the bundles no journey was tried.');

if (passedLate.length > 0)
  console.log(`\nPassed only at the second try, so have a look:\n${passedLate.join('\n')}`);

console.log(`\n${total.passed} passed, ${total.failed} failed`);
process.exitCode = total.failed > 0 ? 1 : 0;
