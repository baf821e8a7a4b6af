import { links } from '@/platform/links';
import { debugLog } from '@/utils/debugLog';

type Reader = 'startScreen' | 'home';

const served = new Set<Reader>();
let told: Promise<string | null> | undefined;

/** Android can make the app's window anew while the script lives on, and that window has a link of its own. */
export function expectLaunchingLink(): void {
  served.clear();
  told = undefined;
}

/** The link that opened the app. Each reader gets it once, however often its screen is shown. */
export async function takeLaunchingLink(reader: Reader): Promise<string | null> {
  if (served.has(reader)) return null;
  served.add(reader);
  try {
    told ??= links.initial();
    const url = await told;
    return url && (await links.canOpen(url)) ? url : null;
  } catch (failure) {
    debugLog.warn('The launching link could not be read.', failure);
    return null;
  }
}
