// Expo's modules: each call is checked against the package's Kotlin or Swift.
import { later } from './engine';
import { EventEmitter, expoModules, NativeModule, SharedObject, SharedRef } from './expoObjects';
import { host } from './host';
import { ciphers } from './modules/ciphers';
import { deviceByExpo } from './modules/device';
import { files } from './modules/files';
import { keychain } from './modules/keychain';
import { linksByExpo } from './modules/links';
import { permissions } from './modules/permissions';
import { requests } from './modules/requests';

/** What the modules answer. All other functions take the call and answer null. */
const standIns: Record<string, Record<string, unknown>> = {
  ...ciphers,
  ...deviceByExpo,
  ...files,
  ...keychain,
  ...linksByExpo,
  ...permissions,
  ...requests,
};

type Method = (...given: unknown[]) => unknown;

function makeModule(name: string): NativeModule | undefined {
  const declared = host.signatures.expo[name];
  if (!declared) return undefined;
  const standIn = standIns[name] ?? {};

  const make = (method: string, [least, most]: [number, number], isAsync: boolean): Method => {
    const answer = standIn[method] as Method | undefined;
    const call: Method = (...given) => {
      if (given.length < least || given.length > most) {
        const refusal = `${name}.${method} takes ${least} to ${most} arguments and got ${given.length}.`;
        host.complain(refusal);
        throw new Error(refusal);
      }
      return answer ? answer(...given) : null;
    };
    return isAsync ? async (...given) => later(await call(...given)) : call;
  };

  return Object.assign(
    new NativeModule(),
    { __expo_module_name__: name },
    Object.fromEntries(declared.classes.map((one) => [one, standIn[one] ?? class extends SharedObject {}])),
    Object.fromEntries(declared.values.map((value) => [value, standIn[value] ?? null])),
    declared.hasConstants && standIn.constants,
    Object.fromEntries(
      Object.entries(declared.methods).map(([method, { takes, isAsync }]) => [
        method,
        make(method, takes, isAsync),
      ]),
    ),
  );
}

function findModule(name: string) {
  if (!expoModules.has(name)) expoModules.set(name, makeModule(name));
  return expoModules.get(name);
}

Object.assign(globalThis, {
  expo: {
    EventEmitter,
    NativeModule,
    SharedObject,
    SharedRef,
    uuidv4: host.randomUUID,
    uuidv5: host.randomUUID,
    getViewConfig: (name: string) => {
      const props = host.signatures.expo[name]?.viewProps;
      const validAttributes = Object.fromEntries((props ?? []).map((prop) => [prop, true]));
      return props ? { validAttributes, directEventTypes: {} } : null;
    },
    modules: new Proxy(
      {},
      {
        get: (_, name) => (typeof name === 'string' ? findModule(name) : undefined),
        has: (_, name) => name in host.signatures.expo,
      },
    ),
  },
});
