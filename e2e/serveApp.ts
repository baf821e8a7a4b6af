import { once } from 'node:events';
import { existsSync, readFileSync, statSync } from 'node:fs';
import { createServer } from 'node:http';
import type { AddressInfo } from 'node:net';
import { extname, join, normalize } from 'node:path';

const folder = join(__dirname, '..', 'dist', 'web');
const page = join(folder, 'index.html');

/** As in config/test.env. */
const bundledSandboxAddress = 'http://localhost:8190';

const types: Record<string, string> = {
  '.html': 'text/html; charset=utf-8',
  '.js': 'text/javascript',
  '.json': 'application/json',
  '.png': 'image/png',
  '.woff2': 'font/woff2',
};

/** An address without a file is one of the app's own. */
function fileAt(url: string) {
  const asked = join(folder, normalize(decodeURIComponent(new URL(url, 'http://app').pathname)));
  return existsSync(asked) && statSync(asked).isFile() ? asked : page;
}

/** Serves the bundled app on a free port, with the given sandbox written into its scripts. */
export async function serveApp(sandboxAddress: string) {
  if (!existsSync(page)) throw new Error('Bundle first: APP_SETTINGS=config/test.env npm run bundle:web');

  const server = createServer(({ url = '/' }, response) => {
    const file = fileAt(url);
    const content = readFileSync(file);
    response.setHeader('Content-Type', types[extname(file)] ?? 'application/octet-stream');
    response.end(
      extname(file) === '.js'
        ? content.toString().replaceAll(bundledSandboxAddress, sandboxAddress)
        : content,
    );
  });
  await once(server.listen(0, '127.0.0.1'), 'listening');

  return {
    address: `http://127.0.0.1:${(server.address() as AddressInfo).port}`,
    close: () => {
      const closed = once(server.close(), 'close');
      server.closeAllConnections();
      return closed;
    },
  };
}
