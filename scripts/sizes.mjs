// How much of a bundle must travel, and the most that the first drawing may wait for.
import { readFileSync } from 'node:fs';
import { join } from 'node:path';
import { gzipSync } from 'node:zlib';
import { root } from './tools.mjs';

const budget = 330_000;

export const kilobytes = (bytes) => `${(bytes / 1000).toFixed(1)} KB`;

const keysOf = (table, path = '') =>
  Object.entries(table).flatMap(([name, entry]) =>
    typeof entry === 'string' ? [path + name] : keysOf(entry, `${path}${name}.`),
  );

/** The English texts of the late script that the first one names, be it only by how they begin. */
function findTextsTooLate(code) {
  const late = keysOf(JSON.parse(readFileSync(join(root, 'src/i18n/texts/en.late.json'), 'utf8')));
  const names = [...code.matchAll(/["'`](\w+\.[\w.]*)(?=["'`$])(["'`](?!\+))?/g)];
  const beginnings = new Set(names.map(([, name, isWhole]) => (isWhole ? `${name}.` : name)));
  return late.filter((key) => [...beginnings].some((beginning) => `${key}.`.startsWith(beginning)));
}

/** Prints the weight of the scripts that the page loads at once; answers whether they are within the budget. */
export function checkFirstScripts(folder) {
  const page = readFileSync(join(root, folder, 'index.html'), 'utf8');
  const scripts = [...page.matchAll(/<script[^>]* src="([^"]+)"/g)].map(([, address]) => address);
  const codes = scripts.map((name) => readFileSync(join(root, folder, name), 'utf8'));
  const weight = codes.reduce((sum, code) => sum + gzipSync(code).length, 0);
  const tooLate = codes.flatMap(findTextsTooLate);
  console.log(
    `\nScripts before the first drawing: ${kilobytes(weight)} gzip, of ${kilobytes(budget)} at most`,
  );

  if (scripts.length === 0) console.error('The page names no script.');
  if (weight > budget) {
    console.error(
      'Too heavy: something that can come late is imported by Home, a reducer or the frame. See docs/loading.md.',
    );
  }
  if (tooLate.length > 0) console.error(`Move from en.late.json to en.json: ${tooLate.join(', ')}`);
  return scripts.length > 0 && weight <= budget && tooLate.length === 0;
}
