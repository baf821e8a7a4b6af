import { createServer, type IncomingMessage, type Server, type ServerResponse } from 'node:http';
import { buffer } from 'node:stream/consumers';
import { answer } from './answer';

const requestFrom = async (incoming: IncomingMessage) => {
  const body = await buffer(incoming);
  return new Request(`http://${incoming.headers.host}${incoming.url}`, {
    method: incoming.method,
    headers: Object.entries(incoming.headers).map(([name, value]) => [name, String(value)]),
    body: body.length > 0 ? body : undefined,
  });
};

const serve = async (incoming: IncomingMessage, outgoing: ServerResponse) => {
  const response = await answer(await requestFrom(incoming));
  if (response.type === 'error') {
    incoming.socket.destroy();
    return;
  }
  // On a connection that is used again, browsers repeat a request whose answer got lost: a payment, say.
  outgoing.setHeader('Connection', 'close');
  response.headers.forEach((value, name) => {
    outgoing.appendHeader(name, value);
  });
  outgoing.writeHead(response.status).end(Buffer.from(await response.arrayBuffer()));
};

const listenOn = (host: string, port: number) =>
  new Promise<Server>((resolve, reject) => {
    const server = createServer((incoming, outgoing) => {
      serve(incoming, outgoing).catch((error) => {
        // An incomplete request is one that the app has given up.
        if (incoming.complete) console.error(error);
        incoming.socket.destroy();
      });
    });
    server.once('error', reject);
    server.listen(port, host, () => resolve(server));
  });

const portOf = (server: Server) => {
  const address = server.address();
  return typeof address === 'object' && address ? address.port : 0;
};

const openToAll = ['0.0.0.0', '::'];

/** All sandboxes of one process share what the services remember. */
export const createSandbox = () => {
  const servers: Server[] = [];
  return {
    /** Gives the address to use; port 0 takes any free one. Without a host, only this machine gets in. */
    listen: async (port = 8090, host = '') => {
      const first = await listenOn(host || '127.0.0.1', port);
      servers.push(first);
      const taken = portOf(first);
      // Browsers may look for "localhost" at either address; a machine without the newer kind has just one.
      if (!host) {
        await listenOn('::1', taken).then(
          (second) => servers.push(second),
          (error: NodeJS.ErrnoException) => {
            if (error.code === 'EADDRINUSE') throw error;
          },
        );
      }
      return `http://${host && !openToAll.includes(host) ? host : 'localhost'}:${taken}`;
    },
    close: async () => {
      const closing = servers.splice(0).map((server) => {
        const closed = new Promise((resolve) => server.close(resolve));
        server.closeAllConnections();
        return closed;
      });
      await Promise.all(closing);
    },
  };
};

const start = async () => {
  const sandbox = createSandbox();
  process.once('SIGTERM', () => sandbox.close().then(() => process.exit()));
  try {
    const port = Number(process.env.SANDBOX_PORT || 8090);
    const address = await sandbox.listen(port, process.env.SANDBOX_LISTEN_ON);
    console.log(`Sandbox ready at ${address}`);
  } catch (error) {
    console.error(`The sandbox can't start: ${error instanceof Error ? error.message : error}`);
    process.exit(1);
  }
};

if (require.main === module) start();
