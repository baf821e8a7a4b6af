import { createDecipheriv, hkdfSync, randomUUID } from 'node:crypto';
import { minute } from '../clock';
import { signatureOf } from '../identity/tokens';

const lastsFor = 120 * minute;

/** The provider's own host, which the operator's proxy stands in front of. */
export const providerOf = (request: Request) => `${new URL(request.url).origin}/provider`;

// The customer's id tells when the session ends, and its secret follows from that id: so the session that an app
// has kept still holds when the sandbox is started anew.
const secretOf = (customerId: string) => signatureOf(`payment session ${customerId}`);

const isRunning = (customerId: string) => Number.parseInt(customerId, 10) > Date.now();

export function openSession(request: Request) {
  const customerId = `${Date.now() + lastsFor}-${randomUUID()}`;
  return {
    clientSessionId: secretOf(customerId),
    customerId,
    clientApiUrl: `${providerOf(request)}/client`,
    assetUrl: `${providerOf(request)}/assets/`,
    region: 'XV',
  };
}

export const isSession = (customerId: string, clientSessionId: string | null) =>
  isRunning(customerId) && clientSessionId === secretOf(customerId);

const tagLength = 16;

/** What the SDK has enciphered within a session that still runs; nothing for any other text. */
export function decipher(encrypted: string): unknown {
  const [customerId = '', nonce = '', text = ''] = encrypted.split('.');
  if (!isRunning(customerId)) return undefined;
  try {
    const key = Buffer.from(hkdfSync('sha256', secretOf(customerId), customerId, 'card', 32));
    const bytes = Buffer.from(text, 'hex');
    const cipher = createDecipheriv('aes-256-gcm', key, Buffer.from(nonce, 'hex'));
    cipher.setAuthTag(bytes.subarray(-tagLength));
    return JSON.parse(
      Buffer.concat([cipher.update(bytes.subarray(0, -tagLength)), cipher.final()]).toString(),
    );
  } catch {
    return undefined;
  }
}
