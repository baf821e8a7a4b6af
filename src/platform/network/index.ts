import NetInfo from '@react-native-community/netinfo';
import type { Network } from './types';

export const network: Network = {
  onChange: (listener) =>
    NetInfo.addEventListener(({ isConnected, isInternetReachable, type }) =>
      listener({ isConnected, isInternetReachable, type }),
    ),
};
