import { useEffect } from 'react';
import { getCurrentLocationModel } from '@/features/Home/rules/currentLocation';
import { setCurrentLocation } from '@/features/Home/state/currentLocation/actions';
import { position } from '@/platform/position';
import { getAppState, getLocationStatus } from '@/store/app/selectors';
import { useAppDispatch, useAppSelector } from '@/store/hooks';

const precisely = { highAccuracy: true, distanceFilter: 15, interval: 10_000, fastestInterval: 5000 };

/** Follows the traveller, but only while they look: a precise position drains the battery. */
export function usePositionWatch(isInSight: boolean): void {
  const dispatch = useAppDispatch();
  const mayWatch = useAppSelector(
    (state) => getLocationStatus(state) === 'granted' && getAppState(state) === 'active',
  );

  useEffect(() => {
    if (!isInSight || !mayWatch) return undefined;
    return position.watch(precisely, ({ latitude, longitude }) =>
      dispatch(setCurrentLocation({ ...getCurrentLocationModel(), coordinates: { latitude, longitude } })),
    );
  }, [isInSight, mayWatch, dispatch]);
}
