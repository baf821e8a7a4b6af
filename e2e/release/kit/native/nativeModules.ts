// React Native's modules and those that describe themselves as it does: each call is checked against the package.
import { host } from './host';
import { makeMethods } from './methods';
import { accessibility } from './modules/accessibility';
import { animations } from './modules/animations';
import { appState } from './modules/appState';
import { connection } from './modules/connection';
import { dateDialogs } from './modules/dateDialog';
import { device } from './modules/device';
import { dom } from './modules/dom';
import { flags } from './modules/flags';
import { links } from './modules/links';
import { androidPermissions } from './modules/permissions';
import { savedState } from './modules/savedState';

/** What the modules answer. */
const standIns: Record<string, Record<string, unknown>> = {
  ...accessibility,
  ...animations,
  ...appState,
  ...connection,
  ...dateDialogs,
  ...device,
  ...dom,
  ...flags,
  ...links,
  ...androidPermissions,
  ...savedState,
};

const onlyForDevelopers =
  /^(Dev[A-Z]|LogBox|RedBox|ReactDevTools|Sample|JSCHeap|Native(Intersection|Mutation)Observer)/;

type Module = ReturnType<typeof makeMethods>;

function makeModule(name: string): Module | null {
  const declared = host.signatures.modules[name];
  if (!declared || onlyForDevelopers.test(name)) return null;
  return makeMethods(name, declared, { getConstants: () => ({}), ...standIns[name] });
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
