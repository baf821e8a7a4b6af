/*
 * Keeps the address in memory: an incoming link replaces it whole, while a changed setting goes
 * through the current address and keeps its other parts.
 */
import { Linking } from 'react-native';
import { type Observable, observable } from '@/platform/observable';
import { type Address, readLink, withSetting } from './link';

/** On a phone, a link opens a story: "velmora://catalogue#/design-system/button". */
export const address: Observable<Address> = observable(readLink('#/'));
// Subscribed for as long as the app runs, so the subscription is not kept for removal.
Linking.addEventListener('url', ({ url }) => address.set(readLink(url)));

export const changeSetting = (name: string, value: string): void =>
  address.set(withSetting(address.get(), name, value));
