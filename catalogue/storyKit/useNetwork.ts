import { useEffect } from 'react';
import { useDispatch, useSelector } from 'react-redux';
import { setNetworkState } from '@/store/app/actions';
import { getNetworkState } from '@/store/app/selectors';

const report = (isConnected: boolean) =>
  setNetworkState({ isConnected, isInternetReachable: isConnected, type: isConnected ? 'wifi' : 'none' });

/** Puts the phone on or off the network while the story is open; answers whether the app knows it yet. */
export function useNetwork(isConnected: boolean): boolean {
  const dispatch = useDispatch();
  useEffect(() => {
    dispatch(report(isConnected));
    return () => {
      dispatch(report(true));
    };
  }, [dispatch, isConnected]);
  return useSelector(getNetworkState)?.isConnected === isConnected;
}
