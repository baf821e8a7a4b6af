// Modules in Expo's own words, which are the same in Kotlin and in Swift: Name("…"), Function("…") { … }.
import { join } from 'node:path';
import type { LinkedExpoPackage } from './linkedPackages';
import { type Count, countParameters, readPair, readSources } from './source';

export type ExpoModule = {
  methods: Record<string, { takes: Count; isAsync: boolean }>;
  values: string[];
  classes: string[];
  hasConstants: boolean;
  viewProps?: string[];
};

const parametersOfNamed = (source: string, name: string): string => {
  const found = new RegExp(`func? ${name}(?:<[^>]*>)?\\(`).exec(source);
  return found ? readPair(source, found.index + found[0].length - 1).inner : '';
};

/** `rest` follows the function's name: there is its block, or the name of a method that lies elsewhere. */
function readParameters(source: string, rest: string): string {
  const named = /^\s*,\s*(?:this@\w+)?(?:::|self\.|Self\.)?(\w+)\s*\)/.exec(rest);
  if (named?.[1]) return parametersOfNamed(source, named[1]);
  const ofSwift = /^\s*\)\s*\{\s*(?:\[[^\]]*\]\s*)?(?:@\w+\s*)?(?=\()/.exec(rest);
  if (ofSwift) {
    const { inner, end } = readPair(rest, ofSwift[0].length);
    if (/^[^\n]*\bin\b/.test(rest.slice(end))) return inner;
  }
  const ofKotlin = /^\s*\)\s*(?:Coroutine\s*)?\{\s*((?:[\w\s:<>,?.*@]|\([^)]*\)\??)*?)->/.exec(rest);
  return ofKotlin?.[1] ?? '';
}

/** Takes the blocks of classes out: what stands in them is no part of the module itself. */
function withoutClasses(source: string) {
  const classes: string[] = [];
  let text = source;
  for (;;) {
    const found = /\n\s*Class\((?:"(\w+)",\s*)?(\w+)/.exec(text);
    if (!found) return { classes, text };
    classes.push(found[1] ?? found[2] ?? '');
    const { end } = readPair(text, text.indexOf('{', found.index));
    text = text.slice(0, found.index) + text.slice(end);
  }
}

function readName(source: string): string | undefined {
  const [, quoted, constant] = /^\s*Name\((?:"(\w+)"|(\w+))\)/m.exec(source) ?? [];
  return quoted ?? new RegExp(`\\b${constant}\\b[^=\\n]*= "(\\w+)"`).exec(source)?.[1];
}

/** The class in which the name stands. */
const readOwner = (source: string) =>
  [...source.slice(0, source.search(/^\s*Name\(/m)).matchAll(/\bclass (\w+).*Module\b/g)].at(-1)?.[1];

function readModule(source: string): ExpoModule {
  const { classes, text } = withoutClasses(source);
  const functions = text.matchAll(/\b(Async)?Function(?:<[^(]*>)?\(\s*"(\w+)"/g);
  const methods = [...functions].map((found) => {
    const parameters = readParameters(text, text.slice(found.index + found[0].length));
    return [found[2], { takes: countParameters(parameters), isAsync: found[1] !== undefined }];
  });
  const namesAfter = (pattern: RegExp) => [...source.matchAll(pattern)].map(([, name = '']) => name);
  return {
    methods: Object.fromEntries(methods),
    values: namesAfter(/\b(?:Constant|Property)(?:<[^(]*>)?\(\s*"(\w+)"/g),
    classes,
    hasConstants: /\bConstants\b[({ ]/.test(text),
    viewProps: /\bView\(/.test(source) ? namesAfter(/\bProp\(\s*"(\w+)"/g) : undefined,
  };
}

/** Newer modules are ordinary classes, marked with @ExpoModule("…"); @JS stands before what the script may use. */
function readMarked(source: string): ExpoModule {
  const marked = source.matchAll(
    /@JS\b(?:\([^)]*\))?(?:\s*@[\w:]+(?:\([^)]*\))?)*([\w\s]*?)\b(fun|func|val|var|let) (\w+)/g,
  );
  const members = [...marked].map(({ 0: head, 1: before = '', 2: kind, 3: name = '', index }) => {
    if (!kind?.startsWith('fun')) return { name };
    const { inner, end } = readPair(source, index + head.length);
    const isAsync = /\bsuspend\b/.test(before) || /^\s*async\b/.test(source.slice(end));
    return { name, method: { takes: countParameters(inner), isAsync } };
  });
  return {
    methods: Object.fromEntries(members.flatMap(({ name, method }) => (method ? [[name, method]] : []))),
    values: members.flatMap(({ name, method }) => (method ? [] : name)),
    classes: [],
    hasConstants: false,
  };
}

export function readExpoModules(system: 'android' | 'ios', packages: LinkedExpoPackage[]) {
  const modules: Record<string, ExpoModule> = {};
  for (const { folder, classes } of packages) {
    for (const file of readSources(join(folder, system), /\.(kt|swift)$/)) {
      const source = file.replace(/\/\*[\s\S]*?\*\/|^\s*\/\/.*$/gm, '');
      const [, marked] = /@ExpoModule\("(\w+)"/.exec(source) ?? [];
      if (marked) modules[marked] = readMarked(source);
      const name = source.includes('ModuleDefinition') && readName(source);
      const owner = name && readOwner(source);
      if (name && (!owner || classes.includes(owner))) modules[name] = readModule(source);
    }
  }
  return modules;
}
