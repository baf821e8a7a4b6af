import { storage } from '.';

/** Null when there is none or it can't be read. */
export const loadString = (key: string): Promise<string | null> => storage.get(key).catch(() => null);

/** Whether the text was written. */
export const saveString = (key: string, text: string): Promise<boolean> =>
  storage.set(key, text).then(
    () => true,
    () => false,
  );

export async function load(key: string): Promise<unknown> {
  try {
    return JSON.parse((await storage.get(key)) ?? 'null');
  } catch {
    return null;
  }
}

export async function save(key: string, value: unknown): Promise<boolean> {
  try {
    await storage.set(key, JSON.stringify(value));
    return true;
  } catch {
    return false;
  }
}

export const remove = (key: string): Promise<void> => storage.remove(key).catch(() => {});

export const clear = (): Promise<void> => storage.clear().catch(() => {});
