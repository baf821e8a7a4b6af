import type { Mail } from '../sandbox/profile/mails';
import type { Subscription } from '../sandbox/services/alerts';
import type { Situations } from '../sandbox/situations';

type Ask = (url: string, options: RequestInit) => Promise<Response>;

export function controlSandbox(address: string, ask: Ask = fetch) {
  const send = async (method: string, path: string, body?: unknown): Promise<Response> => {
    // This gets through to a service that is set to fail, too.
    const headers = { 'X-Control': 'journey' };
    const answer = await ask(`${address}${path}`, { method, headers, body: JSON.stringify(body) });
    if (!answer.ok) throw new Error(`${method} ${path} answered ${answer.status}`);
    return answer;
  };

  return {
    address,
    reset: () => send('POST', '/reset'),
    setRemoteSettings: (settings: Record<string, string>) => send('PUT', '/remote-config', settings),
    /** What the app told an outside service, as one text. */
    readLog: async (service: string) => (await send('GET', `/log/${service}`)).text(),
    /** The travel alerts of all devices, the oldest first. */
    readSubscriptions: async (): Promise<Subscription[]> => (await send('GET', '/alerts')).json(),
    /** The mails that would have been sent, the oldest first. */
    readMails: async (): Promise<Mail[]> => (await send('GET', '/profile/mails')).json(),
    /** What is not named goes back to how it usually is. */
    setSituations: (situations: Partial<Situations>) => send('PUT', '/situations', situations),
  };
}

export type Sandbox = ReturnType<typeof controlSandbox>;
