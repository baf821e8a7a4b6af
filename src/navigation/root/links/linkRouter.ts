import type { AppStore } from '@/store/state';

/** A link on one of the app's schemes; on the app's own scheme the path begins with "/". */
export type Link = { path: string; scheme: string; match: readonly string[] };

export type LinkHandler = (link: Link, store: AppStore) => unknown;

type LinkRoute = { expression: string | RegExp; handle: (link: Link) => unknown };

const schemes: string[] = [];
const routes: LinkRoute[] = [];
let start = () => {};
const isStarted = new Promise<void>((resolve) => {
  start = resolve;
});

function matchOf({ expression }: LinkRoute, path: string): readonly string[] | null {
  if (typeof expression === 'string') return path.split('?')[0] === expression ? [path] : null;
  return path.match(expression);
}

/** Opens the part of the app that a link asks for. */
export const linkRouter = {
  addScheme: (scheme: string) => schemes.push(scheme),
  addRoute: (expression: LinkRoute['expression'], handle: LinkRoute['handle']) =>
    routes.push({ expression, handle }),

  /** Links wait until this is called, and for ever in an app that is too old to run. */
  start: () => start(),

  /** Hands the link to the first route that matches; answers whether one did. */
  async evaluateUrl(url: string): Promise<boolean> {
    await isStarted;
    const scheme = schemes.find((known) => url.startsWith(known));
    if (!scheme) return false;
    // Mail programs and web hosts put a slash behind a path.
    const rest = url.slice(scheme.length).replace(/^([^?]+)\/(?=\?|$)/, '$1');
    const path = `${scheme.endsWith('/') ? '/' : ''}${rest}`;
    for (const route of routes) {
      const match = matchOf(route, path);
      if (!match) continue;
      await route.handle({ path, scheme, match });
      return true;
    }
    return false;
  },
};
