import { type ComponentType, useEffect, useEffectEvent, useState } from 'react';
import { getNetworkState } from '@/store/app/selectors';
import { useAppSelector } from '@/store/hooks';
import { OfflineScreen } from './OfflineScreen';

const RECONNECT_DELAY_MS = 500;

type Reconnecting = { onNetworkReconnect?: () => void };

/**
 * Shows that the phone is offline in place of a screen which is opened offline, until there is a connection.
 * A connection lost later leaves the screen with what it has loaded.
 */
export function withOfflineScreen<Props extends object>(Screen: ComponentType<Props>) {
  return function ScreenOrOffline(props: Props & Reconnecting) {
    const onReconnect = useEffectEvent(() => props.onNetworkReconnect?.());
    const isConnected = useAppSelector(getNetworkState)?.isConnected !== false;
    const [isOffline, setIsOffline] = useState(!isConnected);

    useEffect(() => {
      if (!isOffline || !isConnected) return;
      const timer = setTimeout(() => {
        onReconnect();
        setIsOffline(false);
      }, RECONNECT_DELAY_MS);
      return () => clearTimeout(timer);
    }, [isOffline, isConnected]);

    return isOffline ? <OfflineScreen /> : <Screen {...props} />;
  };
}
