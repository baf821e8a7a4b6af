import { sandboxAddress } from './environment';

const send = async (method: string, path: string, body?: unknown) => {
  const answer = await fetch(`${sandboxAddress}${path}`, { method, body: JSON.stringify(body) });
  if (!answer.ok) throw new Error(`${method} ${path} answered ${answer.status}`);
};

/** Sets the scene for a journey. */
export const sandbox = {
  reset: () => send('POST', '/reset'),
  setRemoteSettings: (settings: Record<string, string>) => send('PUT', '/remote-config', settings),
  setSituations: (situations: Record<string, unknown>) => send('PUT', '/situations', situations),
};
