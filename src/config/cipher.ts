import { ctr } from '@noble/ciphers/aes.js';
import { sha256 } from '@noble/hashes/sha2.js';
import { bytesToHex, hexToBytes, utf8ToBytes } from '@noble/hashes/utils.js';

/*
 * Hides values of the settings file from a glance, no more: the key is made from the setting's own name.
 * What must stay secret on a server has no place in an app's settings.
 */
const firstCounterBlock = Uint8Array.from({ length: 16 }, (_, index) => index);

const cipherFor = (name: string) => ctr(sha256(utf8ToBytes(name)).slice(0, 16), firstCounterBlock);

export const encrypt = (name: string, plain: string): string =>
  bytesToHex(cipherFor(name).encrypt(utf8ToBytes(plain)));

function decipher(name: string, stored: string): string {
  if (!/^([0-9a-f]{2})+$/i.test(stored)) return stored;
  try {
    const bytes = cipherFor(name).decrypt(hexToBytes(stored));
    return new TextDecoder('utf-8', { fatal: true }).decode(bytes);
  } catch {
    return stored;
  }
}

const deciphered = new Map<string, string>();

/** The plain text of a stored value; a value that was never enciphered comes back unchanged. */
export function decrypt(name: string, stored: string): string {
  const key = `${name} ${stored}`;
  let plain = deciphered.get(key);
  if (plain === undefined) {
    plain = decipher(name, stored);
    deciphered.set(key, plain);
  }
  return plain;
}
