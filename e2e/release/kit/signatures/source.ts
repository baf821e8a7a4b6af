// Reading native source: enough of Kotlin, Swift and C++ to count a function's parameters.
import { existsSync, readdirSync, readFileSync } from 'node:fs';
import { join, sep } from 'node:path';

const isTest = (path: string) =>
  path.split(sep).some((part) => /^(androidTest|test|Tests|Benchmarks|build)$/.test(part));

export const readSources = (folder: string, ending: RegExp): string[] =>
  !existsSync(folder)
    ? []
    : readdirSync(folder, { recursive: true, encoding: 'utf8' })
        .filter((path) => ending.test(path) && !isTest(path))
        .map((path) => readFileSync(join(folder, path), 'utf8'));

/** From an opening bracket to its partner: what lies between, and where that ends. */
export function readPair(text: string, start: number): { inner: string; end: number } {
  const open = text[start];
  const close = open === '(' ? ')' : '}';
  let depth = 0;
  for (let at = start; at < text.length; at++) {
    if (text[at] === open) depth++;
    else if (text[at] === close) depth--;
    if (depth === 0) return { inner: text.slice(start + 1, at), end: at + 1 };
  }
  return { inner: text.slice(start + 1), end: text.length };
}

export function splitAtCommas(list: string): string[] {
  const parts = [''];
  let depth = 0;
  for (const sign of list.replaceAll('->', '')) {
    if ('(<[{'.includes(sign)) depth++;
    if (')>]}'.includes(sign)) depth--;
    if (sign === ',' && depth === 0) parts.push('');
    else parts[parts.length - 1] += sign;
  }
  return parts.map((part) => part.trim()).filter(Boolean);
}

/** At least, at most. */
export type Count = [number, number];

/** How many arguments the script passes for these parameters. The native side makes the promise itself. */
export function countParameters(list: string): Count {
  const parameters = splitAtCommas(list).filter((one) => !/:\s*Promise$/.test(one));
  const lastNeeded = parameters.findLastIndex((one) => !/\?$|\?\s*=|= nil$/.test(one));
  return [lastNeeded + 1, parameters.length];
}
