import NetInfo from '@react-native-community/netinfo';
import { once } from '@/utils/once';
import { readFields, readText } from '@/utils/read';
import { isIos } from '../device';
import type { Network } from './types';

/** An iPhone does not say whether the internet answers, and the package would keep asking a stranger's address. */
const askNobodyElse = once(() => NetInfo.configure({ reachabilityShouldRun: () => false }));

export const network: Network = {
  onChange: (listener) => {
    askNobodyElse();
    return NetInfo.addEventListener(({ isConnected, isInternetReachable, type }) => {
      // Android says "unknown", and not connected, until it has looked for the first time.
      if (type === 'unknown') listener({ isConnected: null, isInternetReachable: null, type });
      else listener({ isConnected, isInternetReachable: isIos ? isConnected : isInternetReachable, type });
    });
  },
  ipAddress: async () => {
    askNobodyElse();
    return readText(readFields((await NetInfo.fetch()).details).ipAddress) ?? null;
  },
};
