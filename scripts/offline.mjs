// Tells an exported worker (public/sw.js) which files its release has, for it to keep them in the browser.
import { createHash } from 'node:crypto';
import { readdirSync, readFileSync, writeFileSync } from 'node:fs';
import { join } from 'node:path';

export function listFilesForOffline(folder) {
  const hashed = readdirSync(folder, { recursive: true })
    .map((path) => `/${path.replaceAll('\\', '/')}`)
    .filter((path) => /[0-9a-f]{32}\.\w+$/.test(path));
  const files = ['/', ...hashed.sort()];
  const name = createHash('md5')
    .update(readFileSync(join(folder, 'index.html')))
    .update(files.join())
    .digest('hex');

  const worker = join(folder, 'sw.js');
  writeFileSync(worker, `self.release = ${JSON.stringify({ name, files })};\n${readFileSync(worker)}`);
}
