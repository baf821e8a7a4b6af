import { links } from '@/platform/links';
import { debugLog } from '@/utils/debugLog';

let isTaken = false;

/** The link that started the app; it counts once a run, however often the start screen is shown. */
export async function takeLaunchingLink(): Promise<string | null> {
  if (isTaken) return null;
  isTaken = true;
  try {
    const url = await links.initial();
    return url && (await links.canOpen(url)) ? url : null;
  } catch (failure) {
    debugLog.warn('The launching link could not be read.', failure);
    return null;
  }
}
