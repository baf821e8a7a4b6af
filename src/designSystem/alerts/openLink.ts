import { getDeeplinkSchema } from '@/config/settings';
import { links } from '@/platform/links';

const isWelcome = (address: string) =>
  /^(?:https?|mailto|tel):/i.test(address) || address.startsWith(getDeeplinkSchema());

/** Follows a link in a text that came from elsewhere; one that leads anywhere unusual does nothing. */
export async function openLink(address: string): Promise<void> {
  if (!isWelcome(address) || !(await links.canOpen(address))) return;
  await links.open(address).catch(() => {});
}
