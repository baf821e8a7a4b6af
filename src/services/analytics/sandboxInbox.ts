import { getSandboxHost } from '@/config/settings';
import { oneAtATime } from '@/utils/oneAtATime';
import type { Inbox } from './types';

const TIMEOUT_MS = 10_000;

/** Without a sandbox, as in a release, the inbox is empty. */
async function ask(method: string, path: string, body?: unknown) {
  const host = getSandboxHost();
  if (!host) return [];
  const signal = AbortSignal.timeout(TIMEOUT_MS);
  const answer = await fetch(`${host}/inbox/${path}`, { method, body: JSON.stringify(body), signal });
  if (!answer.ok) throw new Error(`The inbox answered ${answer.status}`);
  return answer.json();
}

const inTurn = oneAtATime();

/** The development inbox. As a real one, it makes changes in their order, and tells nobody when or whether. */
export function sandboxInbox(name: 'push' | 'in-app'): Inbox {
  const change = (operation: string) => (ids: string[]) =>
    void inTurn(name, () => ask('POST', `${name}/${operation}`, ids)).catch(() => {});
  return {
    getAll: () => ask('GET', name),
    delete: change('delete'),
    markAsRead: change('read'),
    markAsUnread: change('unread'),
  };
}
