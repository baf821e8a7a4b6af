import { gcm } from '@noble/ciphers/aes.js';
import { hkdf } from '@noble/hashes/hkdf.js';
import { sha256 } from '@noble/hashes/sha2.js';
import { bytesToHex, utf8ToBytes } from '@noble/hashes/utils.js';
import { getRandomValues } from 'expo-crypto';
import type { CardData, SessionParams } from './types';

/**
 * "customer.nonce.cipher text". The key follows from the session's secret id, which does not travel with the
 * payment: the provider finds it by the customer.
 */
export function encipherCard(card: CardData, { clientSessionId, customerId }: SessionParams): string {
  const key = hkdf(sha256, utf8ToBytes(clientSessionId), utf8ToBytes(customerId), utf8ToBytes('card'), 32);
  const nonce = getRandomValues(new Uint8Array(12));
  const enciphered = gcm(key, nonce).encrypt(utf8ToBytes(JSON.stringify(card)));
  return [customerId, bytesToHex(nonce), bytesToHex(enciphered)].join('.');
}
