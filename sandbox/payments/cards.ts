import { randomUUID } from 'node:crypto';
import { isRecord } from '../service';
import { situations } from '../situations';
import type { CardOnFile } from './ledger';
import { problem } from './problems';
import { cvvLengthOf, type Product } from './products';
import { decipher } from './sessions';
import { testCards } from './testCards';

export type Card = { onFile: CardOnFile; kind: keyof typeof testCards };

const doubled = [0, 2, 4, 6, 8, 1, 3, 5, 7, 9];

function isCardNumber(number: string): boolean {
  const digits = [...number].reverse().map(Number);
  const sum = digits.reduce((total, digit, place) => total + (place % 2 ? (doubled[digit] ?? 0) : digit), 0);
  return /^\d{12,19}$/.test(number) && sum % 10 === 0;
}

const isUnexpired = (date: string) =>
  /^(0[1-9]|1[0-2])\d\d$/.test(date) &&
  `20${date.slice(2)}-${date.slice(0, 2)}` >= new Date().toISOString().slice(0, 7);

function kindOf(number: string): Card['kind'] {
  const is = (kind: Card['kind']) => testCards[kind].replaceAll(' ', '') === number;
  return (['confirmed', 'refused'] as const).find(is) ?? 'plain';
}

/** Deciphers and checks a card that was typed. Its whole number and its code go no further. */
export function readNewCard(encrypted: unknown, product: Product): Card {
  const typed = decipher(String(encrypted));
  if (!isRecord(typed)) throw problem('INVALID_CUSTOMER_INPUT', 'The card data cannot be deciphered.');
  const [number = '', expiryDate = '', cvc = '', holder] = [
    'cardNumber',
    'expiryDate',
    'cvc',
    'cardHolderName',
  ].map((name) => String(typed[name] ?? ''));
  const isSound = {
    cardNumber: isCardNumber(number),
    expiryDate: isUnexpired(expiryDate),
    cvv: /^\d+$/.test(cvc) && cvc.length === cvvLengthOf(product),
    cardholderName: Boolean(holder),
  };
  const [faulty] = Object.entries(isSound).find(([, isRight]) => !isRight) ?? [];
  if (faulty) throw problem('INVALID_CARD', `The field ${faulty} is not valid.`);
  return {
    onFile: { cardNumber: number.slice(-4).padStart(number.length, 'X'), expiryDate },
    kind: kindOf(number),
  };
}

const saved = new Map<string, Card>();

/** The token can be charged from now on, whatever becomes of the payment that it came with. */
export function saveCard(card: Card): string {
  const token = randomUUID();
  saved.set(token, card);
  return token;
}

export const cardOfToken = (token: unknown): Card | undefined =>
  situations.savedCards === 'expired' ? undefined : saved.get(String(token));

export const resetCards = () => saved.clear();
