import { links } from '@/platform/links';
import { debugLog } from '@/utils/debugLog';

/** What does not open is no news to the traveller. */
export const quietly = (opening: Promise<void>) =>
  opening.catch((failure) => debugLog.warn('A link did not open.', failure));

export async function openIfPossible(address = ''): Promise<void> {
  if (await links.canOpen(address)) await quietly(links.open(address));
}
