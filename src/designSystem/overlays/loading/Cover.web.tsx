import type { PropsWithChildren } from 'react';
import { useObservable } from '@/platform/observable';
import { waitingAlerts } from '../alert/waitingAlerts';
import { ModalDialog } from '../modalDialog/ModalDialog';

/** Makes way for an alert: the work may be waiting for its answer. */
export function Cover({ label, children }: PropsWithChildren<{ label: string }>) {
  const isAlertShown = useObservable(waitingAlerts).length > 0;
  if (isAlertShown) return null;
  return (
    <ModalDialog role="dialog" aria-label={label}>
      {children}
    </ModalDialog>
  );
}
