import type { PayloadAction } from '@reduxjs/toolkit';
import { useState } from 'react';
import { sayOnlyInBrowser } from '@/designSystem/alerts/sayOnlyInBrowser';
import { links } from '@/platform/links';
import type { KnownStatus } from '@/store/app/actions';
import { useAppDispatch } from '@/store/hooks';

type Permission = {
  title: string;
  status: KnownStatus;
  request: () => Promise<KnownStatus>;
  store: (answer: KnownStatus) => PayloadAction<KnownStatus>;
};

/** A permission's switch: on while the phone asks, then what the traveller has answered. */
export function usePermissionSwitch({ title, status, request, store }: Permission) {
  const dispatch = useAppDispatch();
  const [isAsking, setIsAsking] = useState(false);

  const ask = async () => {
    setIsAsking(true);
    const answer = await request();
    dispatch(store(answer));
    setIsAsking(false);
    return answer;
  };

  /** What the phone won't ask can only be changed in its settings. */
  const change = async (isWanted: boolean) => {
    const answer = isWanted && status === 'denied' ? await ask() : undefined;
    if (answer) return;
    if (links.canOpenSettings) links.openSettings();
    else sayOnlyInBrowser(title);
  };

  return { title, isOn: isAsking || status === 'granted', ask, change };
}
