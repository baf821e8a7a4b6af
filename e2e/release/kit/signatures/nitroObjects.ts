// Objects of packages that reach the script without a module: the classes that were generated for them say what they take.
import { join } from 'node:path';
import { countParameters, readSources } from './source';
import type { Method } from './types';

export type NitroObject = Record<string, Method>;

export function readNitroObjects(folders: string[]): Record<string, NitroObject> {
  const objects: Record<string, NitroObject> = {};
  for (const folder of folders) {
    for (const source of readSources(join(folder, 'nitrogen/generated/shared/c++'), /Spec\.hpp$/)) {
      const [, name = ''] = /class Hybrid(\w+)Spec:/.exec(source) ?? [];
      const [, ownMethods = ''] = source.split('// Methods');
      const methods = ownMethods.matchAll(/virtual ([^;=]*?)\b(\w+)\(([^;]*)\) = 0;/g);
      objects[name] = Object.fromEntries(
        [...methods].map(([, answer = '', method, list = '']) => [
          method,
          {
            takes: countParameters(list.replace(/std::optional<[^;]*?> \w+(?=,|$)/g, 'optional?')),
            parameters: [],
            answers: /^(void|std::optional)/.test(answer) ? 'anything' : 'a value',
            isAsync: false,
          },
        ]),
      );
    }
  }
  return objects;
}
