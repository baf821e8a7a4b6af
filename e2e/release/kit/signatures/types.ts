// What native types say of their values: an enumeration names them all, and a record the types of its fields.
import { type Count, readPair, splitAtCommas } from './source';

export type NativeType = {
  mayBeNull: boolean;
  isFunction?: boolean;
  /** Both are empty where the source says nothing of them. */
  named: { values: unknown[]; fields: Record<string, NativeType> };
};

export type Method = {
  takes: Count;
  parameters: NativeType[];
  /** "perhaps null" is what the source does not say for certain: the stand-in knows, and there must be one. */
  answers: 'a value' | 'perhaps null' | 'anything';
  isAsync: boolean;
};

/** `NAME`, `NAME("value")` in Kotlin, `name = "value"` in Swift. A value that lies elsewhere is left out. */
function readValue(entry: string): unknown[] {
  const [, name, value] = /(\w+)`?(?:\s*=\s*|\()?(.*?)\)?$/.exec(entry) ?? [];
  if (!value) return [name];
  return /^(".*"|\d+)$/.test(value) ? [JSON.parse(value)] : [];
}

/** Answers what a type's text means. Of two types with one name, the values of both are taken. */
export function readTypes(sources: string[]): (text: string) => NativeType {
  const allNamed = new Map<string, NativeType['named']>();
  const find = (name: string) => {
    const named = allNamed.get(name) ?? { values: [], fields: {} };
    allNamed.set(name, named);
    return named;
  };
  /** One type, or a list of them. Any other text names none that is known. */
  const typeOf = (text: string): NativeType => ({
    mayBeNull: /\?$|^(Unit|Void|\(\))$/.test(text),
    named: find(/^(?:\w+<|\[)?(?:\w+\.)*(\w+)[>\]]?\??$/.exec(text)?.[1] ?? text),
  });

  for (const source of sources) {
    for (const found of source.matchAll(
      /\benum class (\w+)[^{]*|\benum (\w+)\s*:[^{]*\bEnumerable\b[^{]*/g,
    )) {
      const [head, inKotlin, inSwift = ''] = found;
      const { inner } = readPair(source, found.index + head.length);
      const entries = inKotlin
        ? inner.replace(/;[\s\S]*/, '')
        : [...inner.matchAll(/^\s*case ([^.:\n]+)$/gm)].map(([, cases]) => cases).join();
      find(inKotlin ?? inSwift).values.push(...splitAtCommas(entries).flatMap(readValue));
    }
    for (const found of source.matchAll(/(?<!\benum )\b(?:class|struct) (\w+)[^({\n]*(?=[({])/g)) {
      const { inner } = readPair(source, found.index + found[0].length);
      for (const [, field = '', text = ''] of inner.matchAll(/\bva[rl] (\w+)\s*:\s*([^=,\n{]+)/g)) {
        find(found[1] ?? '').fields[field] = typeOf(text.trim());
      }
    }
  }
  return typeOf;
}
