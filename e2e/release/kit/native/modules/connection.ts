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

export function look() {
  hasLooked = true;
  emit('netInfo.networkStatusDidChange', state());
}

export const connection = {
  RNCNetInfo: {
    getCurrentState: () => {
      // The answer comes first. Both waits begin once the script has time again, which may be long after this call.
      if (!hasLooked) void Promise.resolve().then(() => host.setTimeout(look, 10));
      return state();
    },
  },
};
