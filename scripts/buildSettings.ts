// Turns the settings file of this build (APP_SETTINGS, else the development one) into the JSON module
// `build-settings` that the app imports. Used by the bundler and by the unit tests.
//
// A file may build on another (EXTENDS=other.env) and use its own values in others (${SANDBOX_HOST}/sales).
import fs from 'node:fs';
import path from 'node:path';
import { decrypt } from '../src/config/cipher';
import { type SettingType, settingsSchema } from '../src/config/schema';

type Placed = Record<string, { value: string; place: string }>;

const root = path.join(__dirname, '..');

function stop(problems: readonly string[]): never {
  console.error(problems.join('\n'));
  process.exit(1);
}

/** Each setting with the place where it stands. */
function readFile(file: string): Placed {
  const name = path.relative(root, file);
  if (!fs.existsSync(file)) stop([`There is no settings file ${name}.`]);
  const settings: Placed = {};
  const problems: string[] = [];
  for (const [index, line] of fs.readFileSync(file, 'utf8').split(/\r?\n/).entries()) {
    const [, key, value] = /^\s*([^#\s=][^=]*?)\s*=(.*)$/.exec(line) ?? [];
    // Quotes around a value are no part of it, as in .env.production.
    if (key && value !== undefined)
      settings[key] = {
        value: value.trim().replace(/^(["'])(.*)\1$/, '$2'),
        place: `${name}, line ${index + 1}`,
      };
    else if (/^\s*[^#\s]/.test(line)) problems.push(`${name}, line ${index + 1}: has to be NAME=value.`);
  }
  if (problems.length > 0) stop(problems);
  const { EXTENDS: base, ...own } = settings;
  return base ? { ...readFile(path.join(path.dirname(file), base.value)), ...own } : own;
}

export const fileOfBuild = () => process.env.APP_SETTINGS || 'config/development.env';

const forms: Record<SettingType, { isFine: (value: string) => boolean; wanted: string }> = {
  text: { isFine: () => true, wanted: '' },
  flag: { isFine: (value) => /^(true|false)$/i.test(value), wanted: 'TRUE or FALSE' },
  number: { isFine: (value) => !Number.isNaN(Number(value)), wanted: 'a number' },
  version: { isFine: (value) => /^\d+\.\d+\.\d+$/.test(value), wanted: 'three numbers, such as 2.4.1' },
  build: { isFine: (value) => /^\d+(\.\d+)*$/.test(value), wanted: 'a number, or several with dots between' },
  address: { isFine: (value) => /^https?:/.test(value) && URL.canParse(value), wanted: 'an address' },
};

/** What the app would take for something else, without a word. The value may be a secret. */
function problemWith(key: string, value: string, isPartOfOthers: boolean): string | undefined {
  // The app knows both variants of a setting by one name.
  const name = key.replace(/_(ANDROID|IOS)$/, '');
  const setting = Object.entries(settingsSchema).find(([known]) => known === name)?.[1];
  if (!setting) return isPartOfOthers ? undefined : 'is no setting (src/config/schema.ts lists them)';
  const { isFine, wanted } = forms[setting.type];
  const plain = 'isSecret' in setting ? decrypt(name, value) : value;
  return value === '' || isFine(plain) ? undefined : `has to be ${wanted}`;
}

export function readSettings(file = fileOfBuild()): Record<string, string> {
  const settings = readFile(path.resolve(root, file));
  const problems = new Set<string>();
  const partsOfOthers = new Set<string>();
  const fill = (key: string, within = [key]): string =>
    (settings[key]?.value ?? '').replace(/\$\{(\w+)\}/g, (used, name) => {
      partsOfOthers.add(name);
      if (settings[name]?.value && !within.includes(name)) return fill(name, [...within, name]);
      problems.add(`${settings[key]?.place}: ${key} needs ${used}, which has no value.`);
      return '';
    });
  const filled = Object.fromEntries(Object.keys(settings).map((key) => [key, fill(key)]));
  if (problems.size > 0) stop([...problems]);
  for (const [key, value] of Object.entries(filled)) {
    const problem = problemWith(key, value, partsOfOthers.has(key));
    if (problem) problems.add(`${settings[key]?.place}: ${key} ${problem}.`);
  }
  if (problems.size > 0) stop([...problems]);
  return filled;
}

export function writeBuildSettings() {
  const target = path.join(root, 'config', 'generated', `${path.basename(fileOfBuild(), '.env')}.json`);
  const text = `${JSON.stringify(readSettings(), null, 2)}\n`;
  fs.mkdirSync(path.dirname(target), { recursive: true });
  if (!fs.existsSync(target) || fs.readFileSync(target, 'utf8') !== text) fs.writeFileSync(target, text);
  return target;
}
