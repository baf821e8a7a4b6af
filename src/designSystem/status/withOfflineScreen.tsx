import type { ComponentType } from 'react';
import { OfflineScreen } from './OfflineScreen';
import { useWaitForConnection } from './useWaitForConnection';

type Reconnecting = { onNetworkReconnect?: () => void };

/**
 * Shows that the phone is offline in place of a screen which is opened offline, until there is a connection.
 * A connection lost later leaves the screen with what it has loaded.
 */
export function withOfflineScreen<Props extends object>(Screen: ComponentType<Props>) {
  return function ScreenOrOffline(props: Props & Reconnecting) {
    return useWaitForConnection(props.onNetworkReconnect) ? <OfflineScreen /> : <Screen {...props} />;
  };
}
