import { secureStore } from '../secureStore';

const KEY = 'deviceId';

/** Answers the same id for good, and within a run even when it can't be stored. */
export function rememberedId(makeId: () => string): () => Promise<string> {
  let id: Promise<string> | undefined;
  const findOrMake = async () => {
    const known = await secureStore.get(KEY);
    if (known) return known;
    const made = makeId().toUpperCase();
    await secureStore.set(KEY, made).catch(() => {});
    return made;
  };
  return () => {
    id ??= findOrMake();
    return id;
  };
}
