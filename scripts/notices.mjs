// Writes public/notices.txt, which lies beside the web app: whose work the app holds, in browsers and on phones, with
// the licences. Wanted anew whenever packages have changed.
import { readdirSync, readFileSync, writeFileSync } from 'node:fs';
import { join } from 'node:path';
import { installPackages, root, run } from './tools.mjs';

const read = (...path) => readFileSync(join(root, ...path), 'utf8').replaceAll('\r', '');

/** The folders of the packages that the bundles hold, and of those that the app names, some only for their native part. */
function findPackages() {
  const folder = join('dist', 'notices');
  const platforms = ['web', 'android', 'ios'].flatMap((platform) => ['--platform', platform]);
  const options = ['--source-maps', '--no-bytecode', '--no-minify', '--output-dir', folder];
  const settings = { CI: '1', EXPO_NO_TELEMETRY: '1', EXPO_OFFLINE: '1' };
  if (!run('expo', ['export', ...platforms, ...options], settings)) process.exit(1);

  const bundled = readdirSync(join(root, folder), { recursive: true })
    .filter((name) => name.endsWith('.map'))
    .flatMap((name) => JSON.parse(read(folder, name)).sections.flatMap(({ map }) => map.sources))
    .flatMap((module) => /^\/(.*node_modules\/(@[^/]+\/)?[^/]+)/.exec(module)?.[1] ?? []);
  const named = Object.keys(JSON.parse(read('package.json')).dependencies);
  return new Set([...bundled, ...named.map((name) => `node_modules/${name}`)]);
}

const holderLines = /^copyright (\(c\)|©|\d).*\n/gim;
const title = /^\W*(the )?mit license.*\n/i;

function describe(folder) {
  const { name, version, license, repository } = JSON.parse(read(folder, 'package.json'));
  const work = `${name} ${version}`;
  const file = readdirSync(join(root, folder)).find((entry) => /^licen[cs]e(\.\w+)?$/i.test(entry));
  if (file) return { work, licence: read(folder, file) };
  // Some only say "MIT".
  if (license !== 'MIT') throw new Error(`${work} brings no text of its licence, ${license}.`);
  const terms = read('node_modules', 'react-native', 'LICENSE').replace(holderLines, '');
  const address = repository.url.replace(/^git\+|\.git$/g, '');
  return { work, licence: `Copyright (c) the authors of ${address}\n${terms}` };
}

/** Terms that several licences share stand there once, below all who ask for them. */
function writeDown(works) {
  const groups = new Map();
  for (const { work, licence } of works) {
    const holders = licence.match(holderLines).join('');
    const terms = licence.replace(holderLines, '').trim().replace(title, '').trim();
    const key = terms.replace(/\s+/g, ' ').replace(/[“”]/g, '"');
    if (!groups.has(key)) groups.set(key, { terms, worksOf: new Map() });
    const { worksOf } = groups.get(key);
    worksOf.set(holders, (worksOf.get(holders) ?? new Set()).add(work));
  }
  return [...groups.values()]
    .map(({ terms, worksOf }) => {
      const notices = [...worksOf].map(([holders, theirs]) => `${[...theirs].join(', ')}\n${holders}`);
      return `${notices.join('\n')}\n${terms}\n`;
    })
    .join(`\n${'-'.repeat(80)}\n\n`);
}

await installPackages();
const drawings = [
  { work: 'Typeface: Figtree', licence: read('src', 'assets', 'fonts', 'OFL.txt') },
  { work: 'Icons: Phosphor Icons', licence: read('src', 'assets', 'icons', 'LICENSE.txt') },
];
const packages = [...findPackages()].map(describe).sort((a, b) => a.work.localeCompare(b.work));
writeFileSync(
  join(root, 'public', 'notices.txt'),
  `This app holds the work of others, under the licences below.\n\n${writeDown([...drawings, ...packages])}`,
);
