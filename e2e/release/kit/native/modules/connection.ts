import { emit, later } from '../engine';
import { host, isAndroid } from '../host';

/** An iPhone does not say whether the internet answers. */
const state = () => {
  const isOnline = host.isOnline();
  return {
    type: isOnline ? 'wifi' : 'none',
    isConnected: isOnline,
    ...(isAndroid && { isInternetReachable: isOnline, isWifiEnabled: true }),
    details: isOnline ? { isConnectionExpensive: false, ipAddress: '192.168.1.20' } : null,
  };
};

export const connection = {
  RNCNetInfo: {
    getCurrentState: () => later(state()),
    addListener: () => host.setTimeout(() => emit('netInfo.networkStatusDidChange', state()), 10),
  },
};
