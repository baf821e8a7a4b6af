// The app's pictures, by the names under which a phone knows them.
import { readdirSync, readFileSync } from 'node:fs';
import { extname, join } from 'node:path';
import { root } from '../root';

/** Android makes a resource's name of a path, and an iPhone a file's: without signs both are the path itself. */
const plain = (name: string) =>
  name
    .replace(/^file:.*?\/assets\/(?=src|node_modules)/, '')
    .replace(/(@\dx)?\.\w+$/, '')
    .replace(/[^a-z0-9]/gi, '')
    .toLowerCase();

const files = new Map(
  readdirSync(join(root, 'src/assets'), { recursive: true, encoding: 'utf8' })
    .filter((path) => /\.(png|jpg|gif|webp)$/.test(path))
    .map((path) => [plain(join('src/assets', path)), join(root, 'src/assets', path)]),
);

/** A picture as a browser takes it, written out: it colours none that lies in a file. Those of packages are left out. */
export function addressOfPicture(uri: string): string | undefined {
  if (/^(data:|https?:)/.test(uri)) return uri;
  const file = files.get(plain(uri));
  return file && `data:image/${extname(file).slice(1)};base64,${readFileSync(file, 'base64')}`;
}
