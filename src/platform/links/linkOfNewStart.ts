import { readFields, readNumber, readText } from '@/utils/read';
import { storage } from '../storage';

/*
 * To an app that starts anew by itself, a phone tells the link that once opened it. That one is done with: only one
 * that brought the traveller back just now is still to be opened.
 */

const key = 'linkOfNewStart';
/** A start that doesn't follow at once was prevented, and the next one has a link of its own. */
const longestWayMs = 10_000;

let latest = { url: '', at: 0 };

export function noteLink(url: string): void {
  latest = { url, at: Date.now() };
}

const isRecent = (at = 0) => Math.abs(Date.now() - at) < longestWayMs;

export const keepLinkOfNewStart = (): Promise<void> =>
  storage.set(key, JSON.stringify({ url: isRecent(latest.at) ? latest.url : '', at: Date.now() }));

/** Undefined unless the app has just started anew by itself. */
export async function takeLinkOfNewStart(): Promise<string | null | undefined> {
  const kept = await storage.get(key);
  if (!kept) return undefined;
  await storage.remove(key);
  const { url, at } = readFields(JSON.parse(kept));
  return isRecent(readNumber(at)) ? readText(url) || null : undefined;
}
