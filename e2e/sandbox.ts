import { sandboxAddress } from './environment';

const send = async (method: string, path: string, body?: unknown): Promise<Response> => {
  const answer = await fetch(`${sandboxAddress}${path}`, { method, body: JSON.stringify(body) });
  if (!answer.ok) throw new Error(`${method} ${path} answered ${answer.status}`);
  return answer;
};

/** Sets the scene for a journey. */
export const sandbox = {
  reset: () => send('POST', '/reset'),
  setRemoteSettings: (settings: Record<string, string>) => send('PUT', '/remote-config', settings),
  /** What the app told an outside service, as one text. */
  readLog: async (service: string) => (await send('GET', `/log/${service}`)).text(),
  setSituations: (situations: Record<string, unknown>) => send('PUT', '/situations', situations),
};
