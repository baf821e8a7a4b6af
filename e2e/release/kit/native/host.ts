import type { Signatures } from '../signatures';
import type { Boxes, View } from '../views';

export type System = 'android' | 'ios';
export type Insets = { top: number; right: number; bottom: number; left: number };
export type Window = { width: number; height: number; scale: number; fontScale: number };

/** What outlasts the app's process. */
export type Disk = {
  /** Null is an entry that can't be deciphered any more. */
  keychain: Record<string, string | null>;
  savedState: Record<string, { key?: string; entries: Record<string, unknown> }>;
  cachedFiles: Set<string>;
  /** Permissions that the traveller has given. */
  allowed: Set<string>;
};

export type Answer = { head: string; body: Uint8Array };

/** What the phone is, and what is asked of it while it runs. */
export type OfPhone = {
  system: System;
  signatures: Signatures;
  disk: Disk;
  window: Window;
  insets: Insets;
  launchingLink?: string;
  /** What the phone's clock says when the app starts. */
  startTime: number;
  versions: { reactNative: string; nitro: string };
  /** Something that a phone would refuse, or a failure that nobody caught. */
  complain: (text: string) => void;
  isOnline: () => boolean;
  /** The zone that the traveller's phone is in by now. The script engine keeps the one in which it began. */
  timeZone: () => string;
  /** Ends the script, and runs it once more. */
  startAnew: (launchingLink?: string) => void;
  isDeclared: (permission: string) => boolean;
  /** Whether app.json lets the app ask for others that open such links. */
  mayAskFor: (scheme: string) => boolean;
  layOut: (roots: View[][]) => Boxes;
  loadFont: (family: string, file: string) => void;
};

/** What Node does for it. */
export type OfNode = {
  now: () => number;
  soon: (work: () => void) => void;
  setTimeout: (work: () => void, ms: number) => number;
  setInterval: (work: () => void, ms: number) => number;
  clearTimeout: (id: number) => void;
  queueMicrotask: (work: () => void) => void;
  fetch: (
    url: string,
    options: string,
    body: Uint8Array | null,
    done: (failure?: string, answer?: Answer) => void,
  ) => () => void;
  encode: (text: string) => Uint8Array;
  digest: (algorithm: string, text: string, encoding: string) => string;
  fillRandomly: (bytes: ArrayBufferView) => void;
  randomUUID: () => string;
};

/** The machine around the script's own world, in which the native side lives too. */
export type Host = OfPhone & OfNode;

/** The function around this script takes it: see ../world.ts. */
declare const givenHost: Host;
export const host = givenHost;
export const isAndroid = host.system === 'android';
