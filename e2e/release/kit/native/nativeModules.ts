// React Native's modules and those that describe themselves as it does: each call is checked against the package.
import { later } from './engine';
import { host, isAndroid } from './host';
import { accessibility } from './modules/accessibility';
import { animations } from './modules/animations';
import { appState } from './modules/appState';
import { connection } from './modules/connection';
import { device } from './modules/device';
import { dom } from './modules/dom';
import { links } from './modules/links';
import { androidPermissions } from './modules/permissions';
import { savedState } from './modules/savedState';

/** What the modules answer. All others, and all other methods, take the call and answer nothing. */
const standIns: Record<string, Record<string, unknown>> = {
  ...accessibility,
  ...animations,
  ...appState,
  ...connection,
  ...device,
  ...dom,
  ...links,
  ...androidPermissions,
  ...savedState,
};

const onlyForDevelopers =
  /^(Dev[A-Z]|LogBox|RedBox|ReactDevTools|Sample|JSCHeap|Native(Intersection|Mutation)Observer)/;

type Method = (...given: unknown[]) => unknown;
type Module = Record<string, Method>;

function makeModule(name: string): Module | null {
  const declared = host.signatures.modules[name];
  if (!declared || onlyForDevelopers.test(name)) return null;

  const make = (method: string, takes: number, answersLater: boolean): Method => {
    const answer = standIns[name]?.[method] as Method | undefined;
    return (...given) => {
      // An iPhone fills up what is missing, and what is written in C++ reads what it needs.
      const fits = declared.isCxx || (isAndroid ? given.length === takes : given.length <= takes);
      if (!fits) {
        const refusal = `${name}.${method} takes ${takes} arguments and got ${given.length}.`;
        host.complain(refusal);
        throw new Error(refusal);
      }
      if (answer) return answer(...given);
      if (method === 'getConstants') return {};
      return answersLater ? later() : undefined;
    };
  };
  return Object.fromEntries(
    Object.entries(declared.methods).map(([method, { takes, answersLater }]) => [
      method,
      make(method, takes, answersLater),
    ]),
  );
}

const made = new Map<string, Module | null>();

Object.assign(globalThis, {
  nativeModuleProxy: new Proxy(
    {},
    {
      get: (_, name) => {
        if (typeof name !== 'string' || name === '__esModule') return undefined;
        if (!made.has(name)) made.set(name, makeModule(name));
        return made.get(name);
      },
    },
  ),
});
