// Takes from Node what the phone's script engine lacks, so that a package that needs it fails here as it would
// there. The app's own code is stopped sooner, by src/engine.d.ts.
const iterators = Object.getPrototypeOf(Object.getPrototypeOf([].values()));

const lacking: [object, string[]][] = [
  [Array.prototype, ['toSorted']],
  [Array, ['fromAsync']],
  [Object, ['groupBy']],
  [Map, ['groupBy']],
  [Promise, ['withResolvers', 'try']],
  [iterators, Object.getOwnPropertyNames(iterators).filter((name) => name !== 'constructor')],
  [RegExp, ['escape']],
  [Uint8Array, ['fromBase64']],
];
for (const [owner, names] of lacking) for (const name of names) Reflect.deleteProperty(owner, name);

Object.defineProperty(globalThis, 'crypto', { value: undefined, configurable: true, writable: true });
// Packages know a phone by this.
Object.defineProperty(globalThis, 'navigator', { value: { product: 'ReactNative' }, configurable: true });

globalThis.RegExp = new Proxy(RegExp, {
  construct: (target, given, kind) => {
    if (String(given[1]).includes('v')) throw new SyntaxError("The phone's script engine lacks the flag v");
    return Reflect.construct(target, given, kind);
  },
});

/** The engine takes 25:00 for 01:00 of the next day. Fake timers bring a `Date` of their own: call this after. */
export function acceptImpossibleTimes(): void {
  globalThis.Date = new Proxy(Date, {
    construct: (target, given) => {
      const [, day, hours, minutes] = /^(\d{4}-\d\d-\d\d)T(\d\d):(\d\d)$/.exec(String(given[0])) ?? [];
      if (!day) return Reflect.construct(target, given);
      return new target(new target(`${day}T00:00`).setHours(Number(hours), Number(minutes)));
    },
  });
}
