// How much of a bundle must travel, and the most that the first drawing may wait for.
import { readFileSync } from 'node:fs';
import { join } from 'node:path';
import { gzipSync } from 'node:zlib';
import { root } from './tools.mjs';

const budget = 340_000;

export const kilobytes = (bytes) => `${(bytes / 1000).toFixed(1)} KB`;

/** Prints the weight of the scripts that the page loads at once; answers whether they are within the budget. */
export function checkFirstScripts(folder) {
  const page = readFileSync(join(root, folder, 'index.html'), 'utf8');
  const scripts = [...page.matchAll(/<script[^>]* src="([^"]+)"/g)].map(([, address]) => address);
  const weight = scripts.reduce(
    (sum, name) => sum + gzipSync(readFileSync(join(root, folder, name))).length,
    0,
  );
  console.log(
    `\nScripts before the first drawing: ${kilobytes(weight)} gzip, of ${kilobytes(budget)} at most`,
  );

  if (scripts.length === 0) console.error('The page names no script.');
  if (weight > budget) {
    console.error(
      'Too heavy: something that can come late is imported by Home, a reducer or the frame. See docs/loading.md.',
    );
  }
  return scripts.length > 0 && weight <= budget;
}
