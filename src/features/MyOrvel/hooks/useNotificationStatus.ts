import { useEffect, useRef } from 'react';
import { checkNotificationPermission, requestNotificationPermission } from '@/services/permissions';
import { setNotificationsStatus } from '@/store/app/actions';
import { getAppState, getNotificationStatus } from '@/store/app/selectors';
import { useAppDispatch, useAppSelector } from '@/store/hooks';

async function readOrAsk(mayAsk: boolean) {
  const status = await checkNotificationPermission();
  return mayAsk && status === 'denied' ? requestNotificationPermission() : status;
}

/**
 * Whether notifications are allowed, read anew when the app's state changes. Who has not decided is asked on
 * arriving, and only then: the question itself changes the app's state, so a refusal would bring it back.
 */
export function useNotificationStatus() {
  const dispatch = useAppDispatch();
  const appState = useAppSelector(getAppState);
  const isArriving = useRef(true);

  // biome-ignore lint/correctness/useExhaustiveDependencies: the traveller may come from the phone's settings.
  useEffect(() => {
    readOrAsk(isArriving.current).then((status) => dispatch(setNotificationsStatus(status)));
    isArriving.current = false;
  }, [appState, dispatch]);

  return useAppSelector(getNotificationStatus);
}
