import type { Texts } from '@/platform/storage/types';
import { type Fields, isRecord } from '@/utils/read';

export function parseRecord(text: string): Fields | undefined {
  try {
    const value: unknown = JSON.parse(text);
    return isRecord(value) ? value : undefined;
  } catch {
    return undefined;
  }
}

/** What has just been read of a place, by its keys. */
export type ReadTexts = ReadonlyMap<string, string | null>;

/**
 * A record under one key, to be read before it is written. As long as its text stays the same, it is not
 * parsed again, answers with the same objects, and is not written again.
 */
export function storedJson(place: Texts, key: string, onDamage: () => void) {
  /** Undefined until it has been read or written. */
  let known: { text: string | null; value?: Fields } | undefined;

  return {
    isKnown: () => known !== undefined,

    /** Undefined when it is missing or damaged. Fails when it can't be read now. */
    async read(texts?: ReadTexts): Promise<Fields | undefined> {
      const text = texts?.get(key) ?? (await place.get(key));
      if (known && text === known.text) return known.value;
      known = { text, value: text === null ? undefined : parseRecord(text) };
      if (text !== null && !known.value) onDamage();
      return known.value;
    },

    async write(value: Fields): Promise<void> {
      const text = JSON.stringify(value);
      if (text !== known?.text) await place.set(key, text);
      known = { text, value };
    },

    async remove(): Promise<void> {
      if (known?.text !== null) await place.remove(key);
      known = { text: null };
    },
  };
}
