import { once } from '@/utils/once';
import { secureStore } from '../secureStore';

const KEY = 'deviceId';

/** Answers the same id for good, and within a run even when it can't be read or stored. */
export function rememberedId(makeId: () => string): () => Promise<string> {
  return once(async () => {
    const known = await secureStore.get(KEY).catch(() => undefined);
    if (known) return known;
    const made = makeId().toUpperCase();
    // An id that can't be read now is still there for the next run.
    if (known !== undefined) await secureStore.set(KEY, made).catch(() => {});
    return made;
  });
}
