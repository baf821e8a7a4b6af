// What the commands share. Only Node itself is needed: the first command on a fresh clone installs the rest.
import { spawn, spawnSync } from 'node:child_process';
import { createHash } from 'node:crypto';
import { once } from 'node:events';
import { existsSync, readFileSync, writeFileSync } from 'node:fs';
import { connect } from 'node:net';
import { dirname, join } from 'node:path';
import { fileURLToPath } from 'node:url';
import { listFilesForOffline } from './offline.mjs';

export const root = join(dirname(fileURLToPath(import.meta.url)), '..');

const binary = (name) => join(root, 'node_modules', '.bin', name);
const isWindows = process.platform === 'win32';

/** Runs a command to its end and shows what it prints, or writes it down; answers whether it went well. */
export function run(command, args = [], env = {}, output = 'inherit') {
  // Windows finds the commands of packages, and npm itself, only through its shell.
  const program = !isWindows && existsSync(binary(command)) ? binary(command) : command;
  const { status } = spawnSync(program, args, {
    cwd: root,
    stdio: ['inherit', output, output],
    shell: isWindows && command !== 'node',
    env: { ...process.env, ...env },
  });
  return status === 0;
}

/** Starts a script that goes on. */
export const start = (args, options) => spawn(process.execPath, args, { cwd: root, ...options });

/** Whether something on this machine answers at the port. */
export const isTaken = (port) =>
  new Promise((resolve) => {
    const socket = connect({ port: Number(port), host: 'localhost' });
    socket.once('error', () => resolve(false));
    socket.once('connect', () => {
      socket.destroy();
      resolve(true);
    });
  });

/** Before this one the bundler fails. */
const oldestNode = '20.12';

/** Says in one sentence what would end in stack traces, or begin with a warning. */
function checkNode() {
  const { engines } = JSON.parse(readFileSync(join(root, 'package.json'), 'utf8'));
  const wanted = engines.node.replace('>=', '');
  const { node } = process.versions;
  const { compare } = new Intl.Collator('en', { numeric: true });
  if (compare(node, oldestNode) < 0) {
    console.error(`This needs Node ${wanted} or newer, and finds ${node}.`);
    process.exit(1);
  }
  if (compare(node, wanted) < 0)
    console.warn(`Node ${node} still works, but Expo asks for ${wanted} or newer.`);
}

/** Answers whether it went well. */
async function install() {
  const npm = spawn('npm', ['ci', '--include=dev', '--no-audit', '--no-fund', '--loglevel=error'], {
    cwd: root,
    stdio: 'inherit',
    shell: isWindows,
  });
  // Asked to stop, npm would undo its work for minutes, and with it that of the next start.
  const stop = () => npm.kill('SIGKILL');
  const signals = ['SIGINT', 'SIGTERM', 'SIGHUP'];
  for (const signal of signals) process.on(signal, stop);
  const [code] = await once(npm, 'exit');
  for (const signal of signals) process.off(signal, stop);
  return code === 0;
}

/** Installs the packages when some are missing or the list of them has changed. */
export async function installPackages() {
  checkNode();
  const list = readFileSync(join(root, 'package-lock.json'), 'utf8');
  const version = createHash('sha256').update(list).digest('hex');
  const stamp = join(root, 'node_modules', '.installed');
  const areThere = Object.entries(JSON.parse(list).packages).every(
    ([folder, { optional }]) => optional || existsSync(join(root, folder)),
  );
  if (areThere && existsSync(stamp) && readFileSync(stamp, 'utf8') === version) return;
  console.log('Installing packages …');
  if (!(await install())) process.exit(1);
  writeFileSync(stamp, version);
}

/** Leaves unused code out. From a phone's script it drops declarations whose names are still used. */
const treeShaking = { EXPO_UNSTABLE_TREE_SHAKING: '1', EXPO_UNSTABLE_METRO_OPTIMIZE_GRAPH: '1' };

/** Scripts for phones are compiled at the end. These leave them as they are before that, for journeys. */
const uncompiled = { phones: ['android', 'ios'], catalogue: ['android', 'web'] };

const optionsFor = (platform) =>
  uncompiled[platform]
    ? [...uncompiled[platform].flatMap((one) => ['--platform', one]), '--no-bytecode', '--no-minify']
    : ['--platform', platform];

/** Bundles are made alike for tests, sizes and releases. */
export function bundle(platform, folder, env = {}) {
  const isMade = run('expo', ['export', ...optionsFor(platform), '--output-dir', folder], {
    CI: '1',
    EXPO_NO_TELEMETRY: '1',
    EXPO_OFFLINE: '1',
    ...(platform === 'web' && treeShaking),
    ...(platform === 'catalogue' && { EXPO_OVERRIDE_METRO_CONFIG: 'catalogue/metro.config.js' }),
    ...env,
  });
  if (isMade && platform === 'web') listFilesForOffline(join(root, folder));
  return isMade;
}
