/*
 * The phone's script engine speaks ES2022, which tsconfig.json names, and little more. Raise neither `lib` nor
 * `target` there, whatever the compiler suggests: what is newer works in Node and in the browser, and crashes
 * on a phone. The journeys in e2e/phone run without it too.
 */

/** Calling it does not compile, and the compiler's message says what to write instead. */
type Lacking<Advice extends string> = <_Result>(
  this: `The phone's script engine lacks this: ${Advice}`,
  ...given: unknown[]
) => never;

interface ReadonlyArray<T> {
  findLast<S extends T>(fits: (item: T, index: number) => item is S): S | undefined;
  findLast(fits: (item: T, index: number) => unknown): T | undefined;
  findLastIndex(fits: (item: T, index: number) => unknown): number;
  toReversed(): T[];
  toSorted: Lacking<'write [...list].sort()'>;
}

interface Array<T> extends Pick<ReadonlyArray<T>, 'findLast' | 'findLastIndex' | 'toReversed' | 'toSorted'> {}

interface IteratorObject<T, TReturn, TNext>
  extends Record<
    | 'map'
    | 'filter'
    | 'flatMap'
    | 'reduce'
    | 'forEach'
    | 'find'
    | 'some'
    | 'every'
    | 'take'
    | 'drop'
    | 'toArray',
    Lacking<'spread it into a list first'>
  > {}

interface ArrayConstructor {
  fromAsync: Lacking<'use Promise.all'>;
}

interface ObjectConstructor {
  groupBy: Lacking<'fill the groups in a loop'>;
}

interface MapConstructor {
  groupBy: Lacking<'fill the groups in a loop'>;
}

interface PromiseConstructor {
  withResolvers: Lacking<'use new Promise'>;
  try: Lacking<'use an async function'>;
}

interface RegExpConstructor {
  escape: Lacking<'compare texts, or escape the signs with replace'>;
}

interface Uint8ArrayConstructor {
  fromBase64: Lacking<'see @/utils/base64'>;
}
