import { emit } from '../engine';
import { host, isAndroid } from '../host';

/** Android is asked before it has looked, and then says that there is none. */
let hasLooked = !isAndroid;

function state() {
  const isConnected = hasLooked && host.isOnline();
  return {
    type: isConnected ? 'wifi' : hasLooked ? 'none' : 'unknown',
    isConnected,
    details: isConnected ? { isConnectionExpensive: false, ipAddress: '192.168.1.20' } : null,
    // An iPhone does not say whether the internet answers.
    ...(isAndroid && { isInternetReachable: isConnected }),
  };
}

export const connection = {
  RNCNetInfo: {
    getCurrentState: state,
    addListener: () =>
      host.setTimeout(() => {
        hasLooked = true;
        emit('netInfo.networkStatusDidChange', state());
      }, 10),
  },
};
