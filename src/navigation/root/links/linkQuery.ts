export type LinkQuery = Readonly<Record<string, string | undefined>>;

/** What stands behind the "?" of a link. Anybody can write one, so the record has no prototype. */
export function parseLinkQuery(path: string): LinkQuery {
  const query: Record<string, string> = Object.create(null);
  const start = path.indexOf('?');
  if (start < 0) return query;
  for (const pair of path.slice(start + 1).split('&')) {
    const [name = '', value = ''] = pair.split('=');
    query[name] = decodeURIComponent(value);
  }
  return query;
}

/** The query of a link with names that people type, as web forms write them: a "+" is a blank. */
export const parseFormQuery = (path: string): LinkQuery => parseLinkQuery(path.replaceAll('+', ' '));

/**
 * The named parameters and no others: a link must not set what a screen gets from elsewhere. Those that are
 * missing are there without a value, and so replace what an earlier link has left.
 */
export const only = <Name extends string>(query: LinkQuery, ...names: Name[]) =>
  Object.fromEntries(names.map((name) => [name, query[name]])) as Record<Name, string | undefined>;
