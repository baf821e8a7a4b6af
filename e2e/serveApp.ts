import { createHash } from 'node:crypto';
import { once } from 'node:events';
import { existsSync, readFileSync, statSync } from 'node:fs';
import { createServer } from 'node:http';
import type { AddressInfo } from 'node:net';
import { extname, join, normalize } from 'node:path';
import { readSettings } from '../scripts/buildSettings';
import { headersFor } from '../scripts/headers';

const folder = join(__dirname, '..', 'dist', 'web');
const page = join(folder, 'index.html');

/** As in config/test.env. */
export const bundledSandboxAddress = 'http://localhost:8190';

const types: Record<string, string> = {
  '.html': 'text/html; charset=utf-8',
  '.js': 'text/javascript',
  '.json': 'application/json',
  '.png': 'image/png',
  '.woff2': 'font/woff2',
};

/** Names that hold their content's hash: browsers may keep these files for ever. */
const hashed = /[0-9a-f]{32}\.\w+$/;

const isFile = (path: string) => existsSync(path) && statSync(path).isFile();

/**
 * Turns the release's own hash around, and those of its scripts with their names. Pictures and typefaces are as in the
 * former one.
 */
const renamed = (text: string) =>
  text.replace(/(?<="name":")[0-9a-f]{32}|[0-9a-f]{32}(?=\.js)/g, (hash) => [...hash].reverse().join(''));

/**
 * Serves the bundled app on a free port, with the given sandbox written into its scripts, and otherwise as
 * docs/operator.md asks of the web host.
 */
export async function serveApp(sandboxAddress: string) {
  if (!existsSync(page)) throw new Error('Bundle first: APP_SETTINGS=config/test.env npm run bundle:web');

  const withSandbox = (text: string) => text.replaceAll(bundledSandboxAddress, sandboxAddress);
  const headers = Object.entries(headersFor(readSettings('config/test.env')));
  const served = { isNewRelease: false, hasFormerHeaders: false, missing: '', brokenOff: '' };
  const server = createServer((request, response) => {
    const path = decodeURIComponent(new URL(request.url ?? '/', 'http://app').pathname);
    const inRelease = served.isNewRelease ? renamed : (text: string) => text;
    const asked = join(folder, normalize(inRelease(path)));
    const isThere = isFile(asked) && !(served.missing && path.includes(served.missing));
    if (!isThere && hashed.test(path)) {
      response.writeHead(404, { 'Cache-Control': 'no-store' }).end();
      return;
    }
    // Any other address without a file is one of the app's own.
    const file = isThere ? asked : page;
    const isText = ['.html', '.js'].includes(extname(file));
    const content = isText ? inRelease(withSandbox(readFileSync(file, 'utf8'))) : readFileSync(file);
    const tag = `"${createHash('md5').update(content).digest('hex')}"`;
    response.setHeader('Cache-Control', hashed.test(path) ? 'max-age=31536000, immutable' : 'no-cache');
    response.setHeader('ETag', tag);
    // Some hosts leave the headers out here. The browser then goes on with those that it has.
    if (request.headers['if-none-match'] === tag) {
      response.writeHead(304).end();
      return;
    }
    const hash = served.hasFormerHeaders ? 'sha256-0' : 'sha256-';
    for (const [name, value] of headers)
      response.setHeader(name, withSandbox(value).replaceAll('sha256-', hash));
    response.setHeader('Content-Type', types[extname(file)] ?? 'application/octet-stream');
    if (served.brokenOff && path.includes(served.brokenOff)) {
      response.setHeader('Content-Length', content.length);
      response.write(content.slice(0, content.length / 2), () => response.destroy());
      return;
    }
    response.end(content);
  });
  await once(server.listen(0, '127.0.0.1'), 'listening');

  return {
    address: `http://127.0.0.1:${(server.address() as AddressInfo).port}`,
    /** What a journey may change: the release, its headers, a file that the server lacks, and one that breaks off halfway. */
    served,
    close: async () => {
      if (!server.listening) return;
      const closed = once(server.close(), 'close');
      server.closeAllConnections();
      await closed;
    },
  };
}
