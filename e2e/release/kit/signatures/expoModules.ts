// Modules in Expo's own words, which are the same in Kotlin and in Swift: Name("…"), Function("…") { … }. Newer ones
// are ordinary classes: @ExpoModule("…") stands before the class, and @JS before what the script may use of it.
import { join } from 'node:path';
import type { LinkedExpoPackage } from './linkedPackages';
import { countParameters, readPair, readSources, splitAtCommas } from './source';
import { type Method, type NativeType, readTypes } from './types';

export type ExpoModule = {
  methods: Record<string, Method>;
  values: string[];
  classes: string[];
  hasConstants: boolean;
  viewProps?: string[];
};

type TypeOf = (text: string) => NativeType;
/** As the source writes them. `rest` follows the parameters. */
type Head = { parameters: string; answer?: string; rest: string };

/** From an opening bracket: `(…) async throws -> Answer {` in Swift, `(…): Answer =` in Kotlin. */
function readHead(source: string, start: number): Head {
  const { inner, end } = readPair(source, start);
  const rest = source.slice(end);
  const [, answer] = /^(?:\s|async\b|throws\b)*(?:->|:) *(.+?) *(?:=|\{|\bin\b|\n)/.exec(rest) ?? [];
  return { parameters: inner, answer, rest };
}

/** `rest` follows the function's name: there is its block, or the name of a method that lies elsewhere. */
function readFunction(source: string, rest: string): Head {
  const [, named] = /^\s*,\s*(?:this@\w+)?(?:::|self\.|Self\.)?(\w+)\s*\)/.exec(rest) ?? [];
  const found = named && new RegExp(`func? ${named}(?:<[^>]*>)?(?=\\()`).exec(source);
  if (found) return readHead(source, found.index + found[0].length);

  const ofSwift = /^\s*\)\s*\{\s*(?:\[[^\]]*\]\s*)?(?:@\w+\s*)?(?=\()/.exec(rest);
  if (ofSwift) {
    const head = readHead(rest, ofSwift[0].length);
    if (/^[^\n]*\bin\b/.test(head.rest)) return head;
  }
  const ofKotlin = /^\s*\)\s*(?:Coroutine\s*)?\{\s*((?:[\w\s:<>,?.*@]|\([^)]*\)\??)*?)->/.exec(rest);
  return { parameters: ofKotlin?.[1] ?? '', rest };
}

function readMethod({ parameters, answer }: Head, isAsync: boolean, typeOf: TypeOf): Method {
  const types = splitAtCommas(parameters).map((one) => one.replace(/^[^:]*:\s*|\s*=.*/g, ''));
  return {
    takes: countParameters(parameters),
    parameters: types.map(typeOf),
    answers: answer && !typeOf(answer).mayBeNull ? 'a value' : 'anything',
    isAsync,
  };
}

/** A block whose answer has no type may give something all the same. */
function givesSomething(rest: string): boolean {
  const [head] = /^\s*\)[^{\n]*(?=\{)/.exec(rest) ?? [];
  const block = head === undefined ? '' : readPair(rest, head.length).inner;
  return /\breturn(?:@\w+)? +(?!nil\b|null\b)[^\s}]/.test(block);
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

function readModule(source: string, typeOf: TypeOf): ExpoModule {
  const { classes, text } = withoutClasses(source);
  const functions = text.matchAll(/\b(Async)?Function(?:<([^(]*)>)?\(\s*"(\w+)"/g);
  const methods = [...functions].map(({ 0: start, 1: async, 2: typed, 3: name, index }) => {
    const rest = text.slice(index + start.length);
    const head = readFunction(text, rest);
    const answer = typed ?? head.answer;
    const method = readMethod({ ...head, answer }, async !== undefined, typeOf);
    return [name, !answer && givesSomething(rest) ? { ...method, answers: 'perhaps null' } : method];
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

function readMarked(source: string, typeOf: TypeOf): ExpoModule {
  const module: ExpoModule = { methods: {}, values: [], classes: [], hasConstants: false };
  const marked = /@JS\b(?:\("(\w+)")?([^{}=]*?)\b(?:(func?)|va[lr]|let) (\w+)/g;
  for (const found of source.matchAll(marked)) {
    const [start, renamed, marks = '', isFunction, own = ''] = found;
    const name = renamed ?? own;
    if (!isFunction) module.values.push(name);
    else {
      const head = readHead(source, found.index + start.length);
      const isAsync = /\bsuspend\b/.test(marks) || /^\s*async\b/.test(head.rest);
      module.methods[name] = readMethod(head, isAsync, typeOf);
    }
  }
  return module;
}

export function readExpoModules(system: 'android' | 'ios', packages: LinkedExpoPackage[]) {
  const modules: Record<string, ExpoModule> = {};
  for (const { folder, classes } of packages) {
    const sources = readSources(join(folder, system), /\.(kt|swift)$/).map((source) =>
      source.replace(/\/\*[\s\S]*?\*\/|(?<!\S)\/\/.*/g, ''),
    );
    const typeOf = readTypes(sources);
    for (const source of sources) {
      const [, given, itself] = /@ExpoModule\b(?:\("(\w+)")?[^{]*?\bclass (\w+)/.exec(source) ?? [];
      if (itself) modules[given ?? itself] = readMarked(source, typeOf);
      const name = source.includes('ModuleDefinition') && readName(source);
      const owner = name && readOwner(source);
      if (name && (!owner || classes.includes(owner))) modules[name] = readModule(source, typeOf);
    }
  }
  return modules;
}
