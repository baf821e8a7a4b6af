// Expo's modules: each call is checked against the package's Kotlin or Swift.
import { EventEmitter, expoModules, NativeModule, SharedObject, SharedRef } from './expoObjects';
import { host } from './host';
import { makeMethods } from './methods';
import { ciphers } from './modules/ciphers';
import { deviceByExpo } from './modules/device';
import { files } from './modules/files';
import { keychain } from './modules/keychain';
import { linksByExpo, reloadAppAsync } from './modules/links';
import { permissions } from './modules/permissions';
import { requests } from './modules/requests';
import { screen } from './modules/screen';

/** What the modules answer. */
const standIns: Record<string, Record<string, unknown>> = {
  ...ciphers,
  ...deviceByExpo,
  ...files,
  ...keychain,
  ...linksByExpo,
  ...permissions,
  ...requests,
  ...screen,
};

function makeModule(name: string): NativeModule | undefined {
  const declared = host.signatures.expo[name];
  if (!declared) return undefined;
  const standIn = standIns[name] ?? {};

  return Object.assign(
    new NativeModule(),
    { __expo_module_name__: name },
    Object.fromEntries(declared.classes.map((one) => [one, standIn[one] ?? class extends SharedObject {}])),
    Object.fromEntries(declared.values.map((value) => [value, standIn[value] ?? null])),
    declared.hasConstants && standIn.constants,
    makeMethods(name, declared.methods, standIn),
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
    reloadAppAsync,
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
