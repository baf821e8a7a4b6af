import { isOnThisMachine } from '../browsers';

/** The one app that is registered with the provider. */
export const clientId = 'velmora-app';

/** Its addresses on a phone, and any page on this machine. */
export const isReturnAddress = (address: string) =>
  URL.canParse(address) &&
  (/^velmora(mobileapp)?:/.test(address) || (/^https?:/.test(address) && isOnThisMachine(address)));
