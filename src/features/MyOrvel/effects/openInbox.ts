import { getSandboxHost } from '@/config/settings';
import { links } from '@/platform/links';
import { mail } from '@/platform/mail';
import { quietly } from './links/open';

/** Takes the traveller to their mails. The sandbox sends none, and shows them on its own page. */
export function openInbox(): void {
  const sandbox = getSandboxHost();
  quietly(sandbox ? links.open(sandbox) : mail.openInbox());
}
