import type { Texts } from '@/platform/storage/types';
import { type Fields, isRecord } from '@/utils/read';

function parse(text: string): Fields | undefined {
  try {
    const value: unknown = JSON.parse(text);
    return isRecord(value) ? value : undefined;
  } catch {
    return undefined;
  }
}

/**
 * A record under one key, to be read before it is written. As long as its text stays the same, it is not
 * parsed again, answers with the same objects, and is not written again.
 */
export function storedJson(place: Texts, key: string, onDamage: () => void) {
  let known: { text: string | null; value?: Fields } = { text: null };

  return {
    /** Undefined when it is missing or damaged. Fails when it can't be read now. */
    async read(): Promise<Fields | undefined> {
      const text = await place.get(key);
      if (text === known.text) return known.value;
      known = { text, value: text === null ? undefined : parse(text) };
      if (text !== null && !known.value) onDamage();
      return known.value;
    },

    async write(value: Fields): Promise<void> {
      const text = JSON.stringify(value);
      if (text !== known.text) await place.set(key, text);
      known = { text, value };
    },

    async remove(): Promise<void> {
      if (known.text !== null) await place.remove(key);
      known = { text: null };
    },
  };
}
