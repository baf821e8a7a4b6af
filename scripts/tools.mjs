// What the commands share. Only Node itself is needed: the first command on a fresh clone installs the rest.
import { spawn, spawnSync } from 'node:child_process';
import { createHash } from 'node:crypto';
import { existsSync, readFileSync, writeFileSync } from 'node:fs';
import { dirname, join } from 'node:path';
import { fileURLToPath } from 'node:url';

export const root = join(dirname(fileURLToPath(import.meta.url)), '..');

/** Bundles are made alike for tests, sizes and releases: unused code is left out. */
export const bundling = {
  EXPO_NO_TELEMETRY: '1',
  EXPO_OFFLINE: '1',
  EXPO_UNSTABLE_TREE_SHAKING: '1',
  EXPO_UNSTABLE_METRO_OPTIMIZE_GRAPH: '1',
};

const binary = (name) => join(root, 'node_modules', '.bin', name);

/** Runs a command to its end and shows what it prints; answers whether it went well. */
export function run(command, args = [], env = {}) {
  const program = existsSync(binary(command)) ? binary(command) : command;
  const { status } = spawnSync(program, args, {
    cwd: root,
    stdio: 'inherit',
    env: { ...process.env, ...env },
  });
  return status === 0;
}

/** Starts a command that goes on. */
export const start = (command, args, options) =>
  spawn(existsSync(binary(command)) ? binary(command) : command, args, { cwd: root, ...options });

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

export const bundleWeb = (folder, env = {}) =>
  run('expo', ['export', '--platform', 'web', '--output-dir', folder], { ...bundling, CI: '1', ...env });
