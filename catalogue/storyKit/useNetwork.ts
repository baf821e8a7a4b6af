import { useEffect } from 'react';
import { setNetworkState } from '@/store/app/actions';
import { getNetworkState } from '@/store/app/selectors';
import { useAppDispatch, useAppSelector } from '@/store/hooks';

const report = (isConnected: boolean) =>
  setNetworkState({ isConnected, isInternetReachable: isConnected, type: isConnected ? 'wifi' : 'none' });

/** Puts the phone on or off the network while the story is open; answers whether the app knows it yet. */
export function useNetwork(isConnected: boolean): boolean {
  const dispatch = useAppDispatch();
  useEffect(() => {
    dispatch(report(isConnected));
    return () => {
      dispatch(report(true));
    };
  }, [dispatch, isConnected]);
  return useAppSelector(getNetworkState)?.isConnected === isConnected;
}
