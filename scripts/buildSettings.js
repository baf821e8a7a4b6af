// Turns the settings file of this build (APP_SETTINGS, else the development one) into the JSON module
// `build-settings` that the app imports. Used by the bundler and by the unit tests.
//
// A file may build on another (EXTENDS=other.env) and use its own values in others (${SANDBOX_HOST}/sales).
const fs = require('node:fs');
const path = require('node:path');

const root = path.join(__dirname, '..');

function stop(problems) {
  console.error(problems.join('\n'));
  process.exit(1);
}

/** Each setting with the place where it stands. */
function readFile(file) {
  const name = path.relative(root, file);
  if (!fs.existsSync(file)) stop([`There is no settings file ${name}.`]);
  const settings = {};
  for (const [index, line] of fs.readFileSync(file, 'utf8').split(/\r?\n/).entries()) {
    const [, key, value] = /^\s*([A-Z][A-Z0-9_]*)\s*=(.*)$/.exec(line) ?? [];
    // Quotes around a value are no part of it, as in .env.production.
    if (key)
      settings[key] = {
        value: value.trim().replace(/^(["'])(.*)\1$/, '$2'),
        place: `${name}, line ${index + 1}`,
      };
  }
  const { EXTENDS: base, ...own } = settings;
  return base ? { ...readFile(path.join(path.dirname(file), base.value)), ...own } : own;
}

const fileOfBuild = () => process.env.APP_SETTINGS || 'config/development.env';

function readSettings(file = fileOfBuild()) {
  const settings = readFile(path.resolve(root, file));
  const problems = new Set();
  const fill = (key, within = [key]) =>
    settings[key].value.replace(/\$\{(\w+)\}/g, (used, name) => {
      if (settings[name]?.value && !within.includes(name)) return fill(name, [...within, name]);
      problems.add(`${settings[key].place}: ${key} needs ${used}, which has no value.`);
      return '';
    });
  const filled = Object.fromEntries(Object.keys(settings).map((key) => [key, fill(key)]));
  if (problems.size > 0) stop([...problems]);
  return filled;
}

function writeBuildSettings() {
  const target = path.join(root, 'config', 'generated', `${path.basename(fileOfBuild(), '.env')}.json`);
  const text = `${JSON.stringify(readSettings(), null, 2)}\n`;
  fs.mkdirSync(path.dirname(target), { recursive: true });
  if (!fs.existsSync(target) || fs.readFileSync(target, 'utf8') !== text) fs.writeFileSync(target, text);
  return target;
}

module.exports = { fileOfBuild, readSettings, writeBuildSettings };
