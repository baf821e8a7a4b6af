// Bundles the app for the given platforms and prints the size of each script, as it travels: compressed.
import { readdirSync, readFileSync, writeFileSync } from 'node:fs';
import { join } from 'node:path';
import { brotliCompressSync, gzipSync } from 'node:zlib';
import { kilobytes } from './sizes.mjs';
import { bundle, installPackages, root } from './tools.mjs';

await installPackages();
for (const platform of process.argv.slice(2)) {
  const folder = join('dist', platform);
  if (!bundle(platform, folder)) process.exit(1);

  const scripts = readdirSync(join(root, folder), { recursive: true }).filter((name) =>
    /\.(js|hbc)$/.test(name),
  );
  console.log();
  for (const name of scripts) {
    const file = join(root, folder, name);
    const script = readFileSync(file);
    const sizes = { plain: script.length, gzip: gzipSync(script).length };
    if (platform === 'web') {
      // For the web host to send: docs/operator.md.
      const brotli = brotliCompressSync(script);
      writeFileSync(`${file}.br`, brotli);
      sizes.brotli = brotli.length;
    }
    const columns = Object.entries(sizes).map(([form, size]) => `${kilobytes(size).padStart(10)} ${form}`);
    console.log(columns.join(''), '', name.split('/').pop());
  }
}
