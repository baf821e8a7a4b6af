// Bundles the app for the given platforms and prints the size of each script, as it travels: compressed.
import { readdirSync, readFileSync, writeFileSync } from 'node:fs';
import { join } from 'node:path';
import { brotliCompressSync, gzipSync } from 'node:zlib';
import { kilobytes } from './sizes.mjs';
import { bundle, installPackages, root } from './tools.mjs';

installPackages();
for (const platform of process.argv.slice(2)) {
  const folder = join('dist', platform);
  if (!bundle(platform, folder)) process.exit(1);

  const scripts = readdirSync(join(root, folder), { recursive: true }).filter((name) =>
    /\.(js|hbc)$/.test(name),
  );
  console.log(`\n${'plain'.padStart(10)}${'gzip'.padStart(10)}${'brotli'.padStart(10)}`);
  for (const name of scripts) {
    const file = join(root, folder, name);
    const script = readFileSync(file);
    const brotli = brotliCompressSync(script);
    // For the web host to send: docs/operator.md.
    if (platform === 'web') writeFileSync(`${file}.br`, brotli);
    const sizes = [script.length, gzipSync(script).length, brotli.length];
    console.log(`${sizes.map((size) => kilobytes(size).padStart(10)).join('')}  ${name.split('/').pop()}`);
  }
}
