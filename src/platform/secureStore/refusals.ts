import { AFTER_FIRST_UNLOCK_THIS_DEVICE_ONLY } from 'expo-secure-store';
import { createMMKV, existsMMKV } from 'react-native-mmkv';
import { once } from '@/utils/once';
import { randomId } from '@/utils/randomId';
import { appState } from '../appState';

/*
 * A keychain that throws may be busy or locked, or may never answer again, and only time tells. What is noted of
 * that lies in the clear, and only on a phone that has refused for a while.
 */
const ID = 'refusals';
const notes = once(() => createMMKV({ id: ID }));

const mostStarts = 3;
const patienceMs = 2000;

let refusedSince: number | undefined;
let isCounted = false;

/** Told of each refusal, answers whether there is no hope: an unlocked phone has refused at three starts in a row. */
export function isRefusedForGood(): boolean {
  // Whoever looks at the app has unlocked the phone.
  if (appState.current() !== 'active') {
    refusedSince = undefined;
    return false;
  }
  refusedSince ??= Date.now();
  if (Date.now() - refusedSince < patienceMs) return false;

  if (!isCounted) notes().set('starts', (notes().getNumber('starts') ?? 0) + 1);
  isCounted = true;
  return (notes().getNumber('starts') ?? 0) >= mostStarts;
}

export function forgetRefusals(): void {
  if (existsMMKV(ID)) notes().remove('starts');
}

/** Android enciphers all entries of a service under one key. When that breaks, only another service has a new one. */
export const changeService = (): void => notes().set('service', randomId());

export const keychainOptions = () => {
  const keychainService = existsMMKV(ID) ? notes().getString('service') : undefined;
  return {
    // A push message may start the app while the phone is locked.
    keychainAccessible: AFTER_FIRST_UNLOCK_THIS_DEVICE_ONLY,
    ...(keychainService && { keychainService }),
  };
};
