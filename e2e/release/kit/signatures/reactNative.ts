// React Native's own modules and views, and those of packages that describe theirs in the same way.
import { readFileSync } from 'node:fs';
import { createRequire } from 'node:module';
import { join } from 'node:path';
import { root } from '../root';
import { type Count, readSources } from './source';
import type { Method, NativeType } from './types';

type System = 'android' | 'ios';
export type DescribedModule = Record<string, Method>;

type SchemaType = {
  type: string;
  /** Of a list, a promise, and one that may be null. */
  elementType?: SchemaType;
  typeAnnotation?: SchemaType;
  /** Of a choice. */
  types?: { value?: unknown }[];
  properties?: { name: string; typeAnnotation: SchemaType }[];
};
type MethodType = { params: { typeAnnotation: SchemaType }[]; returnTypeAnnotation: SchemaType };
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

function readType({
  type,
  elementType,
  typeAnnotation,
  types = [],
  properties = [],
}: SchemaType): NativeType {
  if (type === 'NullableTypeAnnotation' && typeAnnotation) {
    return { ...readType(typeAnnotation), mayBeNull: true };
  }
  if (elementType) {
    const element = readType(elementType);
    return type === 'PromiseTypeAnnotation' ? element : { ...element, mayBeNull: false };
  }
  const values = types.map(({ value }) => value);
  return {
    mayBeNull: /^(Void|Mixed)/.test(type),
    isFunction: type === 'FunctionTypeAnnotation',
    named: {
      // A choice may also be one of types.
      values: values.includes(undefined) ? [] : values,
      fields: Object.fromEntries(properties.map((field) => [field.name, readType(field.typeAnnotation)])),
    },
  };
}

/** An iPhone fills up what is missing, and what is written in C++ reads what it needs. */
function countFor(system: System, module: string, length: number): Count {
  if (module.endsWith('Cxx')) return [0, Number.POSITIVE_INFINITY];
  return [system === 'ios' ? 0 : length, length];
}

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
        const methods = found.spec.methods.map(({ name, typeAnnotation }) => {
          // One that a phone may lack is wrapped once more.
          const { params, returnTypeAnnotation } = typeAnnotation.typeAnnotation ?? typeAnnotation;
          const method: Method = {
            takes: countFor(system, found.moduleName, params.length),
            parameters: params.map((one) => readType(one.typeAnnotation)),
            // Android's `getInitialURL` answers null against its own description.
            answers: readType(returnTypeAnnotation).mayBeNull ? 'anything' : 'perhaps null',
            isAsync: returnTypeAnnotation.type === 'PromiseTypeAnnotation',
          };
          return [name, method] as const;
        });
        modules[found.moduleName] = Object.fromEntries(methods);
      }
    }
  }
  return { modules, views };
}
