// Objects of packages that reach the script without a module: the classes that were generated for them say what they take.
import { join } from 'node:path';
import { type Count, countParameters, readSources } from './source';

export type NitroObject = Record<string, Count>;

export function readNitroObjects(folders: string[]): Record<string, NitroObject> {
  const objects: Record<string, NitroObject> = {};
  for (const folder of folders) {
    for (const source of readSources(join(folder, 'nitrogen/generated/shared/c++'), /Spec\.hpp$/)) {
      const [, name = ''] = /class Hybrid(\w+)Spec:/.exec(source) ?? [];
      const methods = source.matchAll(/virtual [^;=]*?\b(\w+)\(([^;]*)\) = 0;/g);
      objects[name] = Object.fromEntries(
        [...methods].map(([, method, list = '']) => [
          method,
          countParameters(list.replace(/std::optional<[^;]*?> \w+(?=,|$)/g, 'optional?')),
        ]),
      );
    }
  }
  return objects;
}
