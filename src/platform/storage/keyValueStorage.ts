import { storage } from '.';

/** The keys whose last reading failed. Whoever was told "none" then must not write over what is there. */
const unread = new Set<string>();

/** Null when there is none or it can't be read. */
export async function loadString(key: string): Promise<string | null> {
  try {
    const text = await storage.get(key);
    unread.delete(key);
    return text;
  } catch {
    unread.add(key);
    return null;
  }
}

/** Whether the text was written. */
export const saveString = async (key: string, text: string): Promise<boolean> =>
  !unread.has(key) &&
  storage.set(key, text).then(
    () => true,
    () => false,
  );

export async function load(key: string): Promise<unknown> {
  try {
    return JSON.parse((await loadString(key)) ?? 'null');
  } catch {
    return null;
  }
}

export async function save(key: string, value: unknown): Promise<boolean> {
  try {
    return await saveString(key, JSON.stringify(value));
  } catch {
    return false;
  }
}

export const remove = (key: string): Promise<void> => storage.remove(key).catch(() => {});

export const clear = (): Promise<void> => storage.clear().catch(() => {});
