// What the commands share. Only Node itself is needed: the first command on a fresh clone installs the rest.
import { spawn, spawnSync } from 'node:child_process';
import { createHash } from 'node:crypto';
import { existsSync, readFileSync, writeFileSync } from 'node:fs';
import { connect } from 'node:net';
import { dirname, join } from 'node:path';
import { fileURLToPath } from 'node:url';
import { listFilesForOffline } from './offline.mjs';

export const root = join(dirname(fileURLToPath(import.meta.url)), '..');

const binary = (name) => join(root, 'node_modules', '.bin', name);
const isWindows = process.platform === 'win32';

/** Runs a command to its end and shows what it prints; answers whether it went well. */
export function run(command, args = [], env = {}) {
  // Windows finds the commands of packages, and npm itself, only through its shell.
  const program = !isWindows && existsSync(binary(command)) ? binary(command) : command;
  const { status } = spawnSync(program, args, {
    cwd: root,
    stdio: 'inherit',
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

/** Installs the packages when they are missing or the list of them has changed. */
export function installPackages() {
  const list = createHash('sha256')
    .update(readFileSync(join(root, 'package-lock.json')))
    .digest('hex');
  const stamp = join(root, 'node_modules', '.installed');
  if (existsSync(stamp) && readFileSync(stamp, 'utf8') === list) return;
  console.log('Installing packages …');
  if (!run('npm', ['ci', '--no-audit', '--no-fund', '--loglevel=error'])) process.exit(1);
  writeFileSync(stamp, list);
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
