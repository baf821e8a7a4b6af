import { appendQueryString } from '@/utils/queryString';
import { links } from '../links';
import type { Mail } from './types';

/** Reaches whichever mail app the traveller has chosen, but hears nothing back. */
export const composeByLink: Mail['compose'] = async ({ subject, message }) => {
  await links.open(appendQueryString('mailto:', { subject, body: message.replaceAll('\n', '\r\n') }));
  return 'UNKNOWN';
};

export const openMailApp = () => links.open('mailto:');
