import { useEffect, useEffectEvent, useState } from 'react';
import { getNetworkState } from '@/store/app/selectors';
import { useAppSelector } from '@/store/hooks';

const RECONNECT_DELAY_MS = 500;

/** True for what first came up offline, until a moment after the connection is back. Losing it later is no wait. */
export function useWaitForConnection(onReconnect?: () => void): boolean {
  const reconnect = useEffectEvent(() => onReconnect?.());
  const isConnected = useAppSelector(getNetworkState)?.isConnected !== false;
  const [isWaiting, setWaiting] = useState(!isConnected);

  useEffect(() => {
    if (!isWaiting || !isConnected) return;
    const timer = setTimeout(() => {
      reconnect();
      setWaiting(false);
    }, RECONNECT_DELAY_MS);
    return () => clearTimeout(timer);
  }, [isWaiting, isConnected]);

  return isWaiting;
}
