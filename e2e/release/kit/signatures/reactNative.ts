// React Native's own modules and views, and those of packages that describe theirs in the same way.
import { readFileSync } from 'node:fs';
import { createRequire } from 'node:module';
import { join } from 'node:path';
import { root } from '../root';
import { readSources } from './source';

type System = 'android' | 'ios';
export type DescribedModule = {
  isCxx: boolean;
  methods: Record<string, { takes: number; answersLater: boolean }>;
};

type MethodType = { params: unknown[]; returnTypeAnnotation?: { type: string } };
type Schema = {
  modules: Record<
    string,
    | { type: 'Component'; components: Record<string, { excludedPlatforms?: string[] }> }
    | {
        type: 'NativeModule';
        moduleName: string;
        spec: { methods: { name: string; typeAnnotation: MethodType & { typeAnnotation?: MethodType } }[] };
      }
  >;
};

const readSchema: (folders: string[], system: System) => Schema = createRequire(__filename)(
  '@react-native/codegen/lib/cli/combine/combine-js-to-schema',
).combineSchemasInFileList;

type Place = { descriptions: string; native: string[] };

const reactNative = (system: System): Place => {
  const folder = join(root, 'node_modules/react-native');
  const native =
    system === 'android'
      ? ['ReactAndroid/src/main', 'ReactCommon']
      : ['React', 'Libraries', 'ReactCommon', 'ReactApple'];
  return { descriptions: join(folder, 'src/private'), native: native.map((name) => join(folder, name)) };
};

function placeOf(folder: string, system: System): Place[] {
  const { codegenConfig } = JSON.parse(readFileSync(join(folder, 'package.json'), 'utf8'));
  if (!codegenConfig) return [];
  const native = system === 'android' ? ['android', 'common', 'cpp'] : ['ios', 'apple', 'common', 'cpp'];
  return [
    {
      descriptions: join(folder, codegenConfig.jsSrcsDir),
      native: native.map((name) => join(folder, name)),
    },
  ];
}

const readMethod = (typeAnnotation: MethodType & { typeAnnotation?: MethodType }) => {
  // One that a phone may lack is wrapped once more.
  const { params, returnTypeAnnotation } = typeAnnotation.typeAnnotation ?? typeAnnotation;
  return { takes: params.length, answersLater: returnTypeAnnotation?.type === 'PromiseTypeAnnotation' };
};

export function readDescribed(system: System, packages: string[]) {
  const modules: Record<string, DescribedModule> = {};
  const views: string[] = [];
  const otherSystem = system === 'android' ? /IOS$/ : /Android$/;

  for (const { descriptions, native } of [
    reactNative(system),
    ...packages.flatMap((folder) => placeOf(folder, system)),
  ]) {
    const source = native.flatMap((folder) => readSources(folder, /\.(kt|java|mm|m|h|cpp)$/)).join('\n');
    /** A description alone makes no module: the native side must have it too. */
    const isThere = (description: string, name: string) =>
      [`${description}Spec`, `${description}CxxSpec`, `"${name}"`, `RCT_EXPORT_MODULE(${name})`].some(
        (sign) => source.includes(sign),
      );

    for (const [description, found] of Object.entries(readSchema([descriptions], system).modules)) {
      if (found.type === 'Component') {
        const isMissing = (platforms: string[] = []) =>
          platforms.some((platform) => platform.toLowerCase() === system);
        const there = Object.entries(found.components).filter(
          ([, view]) => !isMissing(view.excludedPlatforms),
        );
        views.push(...there.map(([name]) => name));
      } else if (!otherSystem.test(description) && isThere(description, found.moduleName)) {
        modules[found.moduleName] = {
          isCxx: found.moduleName.endsWith('Cxx'),
          methods: Object.fromEntries(
            found.spec.methods.map(({ name, typeAnnotation }) => [name, readMethod(typeAnnotation)]),
          ),
        };
      }
    }
  }
  return { modules, views };
}
