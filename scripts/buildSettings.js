// Turns the settings file of this build (APP_SETTINGS, else the development one) into the JSON module
// `build-settings` that the app imports. Used by the bundler and by the unit tests.
//
// A file may build on another (EXTENDS=other.env) and use its own values in others (${SANDBOX_HOST}/sales).
const fs = require('node:fs');
const path = require('node:path');

const root = path.join(__dirname, '..');

function readFile(file) {
  const settings = {};
  for (const line of fs.readFileSync(file, 'utf8').split(/\r?\n/)) {
    const [, key, value] = /^\s*([A-Z][A-Z0-9_]*)\s*=(.*)$/.exec(line) ?? [];
    if (key) settings[key] = value.trim();
  }
  const { EXTENDS: base, ...own } = settings;
  return base ? { ...readFile(path.join(path.dirname(file), base)), ...own } : own;
}

const fileOfBuild = () => process.env.APP_SETTINGS ?? 'config/development.env';

function readSettings(file = fileOfBuild()) {
  const settings = readFile(path.resolve(root, file));
  const filled = Object.entries(settings).map(([key, value]) => [
    key,
    value.replace(/\$\{(\w+)\}/g, (_, name) => settings[name] ?? ''),
  ]);
  return Object.fromEntries(filled);
}

function writeBuildSettings() {
  const target = path.join(root, 'config', 'generated', `${path.basename(fileOfBuild(), '.env')}.json`);
  const text = `${JSON.stringify(readSettings(), null, 2)}\n`;
  fs.mkdirSync(path.dirname(target), { recursive: true });
  if (!fs.existsSync(target) || fs.readFileSync(target, 'utf8') !== text) fs.writeFileSync(target, text);
  return target;
}

module.exports = { readSettings, writeBuildSettings };
