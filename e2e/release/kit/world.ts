// The process in which the script runs. It ends with the app: nothing of it goes on after that.
import { createHash, randomFillSync, randomUUID } from 'node:crypto';
import { createContext, runInContext, type Script } from 'node:vm';
import type { Answer, OfNode, OfPhone } from './native/host';
import type { NativeSide } from './native/index';
import { type MakeNativeSide, readNativeSide } from './script';

export type World = { native: NativeSide; globals: Record<string, unknown>; end: () => void };

async function ask(
  url: string,
  options: string,
  body: Uint8Array | null,
  signal: AbortSignal,
): Promise<Answer> {
  const { method, headers, redirect } = JSON.parse(options);
  const response = await fetch(url, { method, headers, redirect, signal, body: body && Buffer.from(body) });
  const { status, statusText, redirected } = response;
  const head = { status, statusText, redirected, url: response.url, headers: [...response.headers] };
  return { head: JSON.stringify(head), body: new Uint8Array(await response.arrayBuffer()) };
}

/** What Node does for the native side, until the app ends. */
function lend(isOnline: () => boolean): { node: OfNode; end: () => void } {
  let isAlive = true;
  const timers = new Set<NodeJS.Timeout>();
  const ifAlive =
    <Given extends unknown[]>(work: (...given: Given) => void) =>
    (...given: Given) => {
      if (isAlive) work(...given);
    };
  /** The script knows its timers by numbers. */
  const keep = (timer: NodeJS.Timeout) => {
    timers.add(timer);
    return Number(timer);
  };

  const node: OfNode = {
    now: () => performance.now(),
    soon: (work) => void setImmediate(ifAlive(work)),
    setTimeout: (work, ms) => keep(setTimeout(ifAlive(work), ms)),
    setInterval: (work, ms) => keep(setInterval(ifAlive(work), ms)),
    clearTimeout: (id) => clearTimeout(id),
    queueMicrotask: (work) => queueMicrotask(ifAlive(work)),
    fetch: (url, options, body, done) => {
      const stop = new AbortController();
      const answer = ifAlive(done);
      if (!isOnline()) setTimeout(answer, 5, 'Unable to resolve host');
      else {
        ask(url, options, body, stop.signal).then(
          (found) => answer(undefined, found),
          (error) => answer(String(error.cause ?? error)),
        );
      }
      return () => stop.abort();
    },
    encode: (text) => new TextEncoder().encode(text),
    digest: (algorithm, text, encoding) =>
      createHash(algorithm.replace('-', ''))
        .update(text)
        .digest(encoding as 'hex'),
    fillRandomly: (bytes) => void randomFillSync(bytes as Uint8Array),
    randomUUID,
  };
  const end = () => {
    isAlive = false;
    for (const timer of timers) clearTimeout(timer);
  };
  return { node, end };
}

export function startWorld(script: Script, phone: OfPhone): World {
  const { node, end } = lend(phone.isOnline);
  const context = createContext({ btoa, atob, TextDecoder });
  const makeNativeSide: MakeNativeSide = readNativeSide().runInContext(context);
  const native = makeNativeSide({ ...phone, ...node });
  script.runInContext(context);
  native.start();
  return { native, globals: runInContext('globalThis', context), end };
}
