import type { Network } from './types';

export const network: Network = {
  onChange: (listener) => {
    const report = () => {
      const { onLine } = navigator;
      listener({ isConnected: onLine, isInternetReachable: onLine, type: onLine ? 'unknown' : 'none' });
    };
    window.addEventListener('online', report);
    window.addEventListener('offline', report);
    report();
    return () => {
      window.removeEventListener('online', report);
      window.removeEventListener('offline', report);
    };
  },
  ipAddress: async () => null,
};
