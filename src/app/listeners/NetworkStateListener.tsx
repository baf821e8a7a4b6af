import { useEffect } from 'react';
import { toast } from '@/designSystem/overlays/toast';
import { colorMap } from '@/designSystem/theme/colors';
import { type TextKey, translate } from '@/i18n/translate';
import { network } from '@/platform/network';
import { setNetworkState } from '@/store/app/actions';
import { useAppDispatch } from '@/store/hooks';

const say = (key: TextKey, backgroundColor: string) => toast.show(translate(key), { backgroundColor });

/** Keeps the store's picture of the connection, and says once when it is lost and once when it is back. */
export function NetworkStateListener() {
  const dispatch = useAppDispatch();

  useEffect(() => {
    let wentOffline = false;
    return network.onChange((report) => {
      dispatch(setNetworkState(report));
      // While the phone can't tell, the last thing known holds.
      if (report.isInternetReachable === null || wentOffline === !report.isInternetReachable) return;
      wentOffline = !report.isInternetReachable;
      if (wentOffline) say('global.errors.connectionUnavailable', colorMap.red);
      else say('global.errors.connectionAvailable', colorMap.greenHaze);
    });
  }, [dispatch]);

  return null;
}
