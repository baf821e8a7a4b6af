import { networkInterfaces } from 'node:os';

const allowedHeaders =
  'X-API-KEY, X-Session, X-Correlation-ID, jwt, e_platform, Content-Type, Access-Control-Allow-Origin';

export const isOnThisMachine = (origin: string) => {
  if (!URL.canParse(origin)) return false;
  const host = new URL(origin).hostname.replace(/^\[|\]$/g, '');
  const addresses = Object.values(networkInterfaces()).flatMap((all) => all ?? []);
  return host === 'localhost' || addresses.some(({ address }) => address === host);
};

/** Pages on this machine may read the answers, whatever their port; pages from elsewhere may not. */
export const allowBrowser = (origin: string | null, response: Response) => {
  if (!origin || !isOnThisMachine(origin)) return;
  response.headers.set('Access-Control-Allow-Origin', origin);
  response.headers.set('Access-Control-Allow-Methods', 'GET, POST, PUT, DELETE');
  response.headers.set('Access-Control-Allow-Headers', allowedHeaders);
};

/** How links to the app that asked begin: its page on this machine, else the scheme of the phone's app. */
export function appOf({ headers }: Request): string {
  const origin = headers.get('Origin') ?? '';
  return /^https?:/.test(origin) && isOnThisMachine(origin) ? `${origin}/` : 'velmora://';
}
