import { useSyncExternalStore } from 'react';
import { appState } from '@/platform/appState';
import { msUntilTomorrow } from '@/utils/dates/date';
import { toDateString } from '@/utils/dates/format';

/** A timer stands still while the phone sleeps, so the return to the app counts too. */
function onNewDay(listener: () => void) {
  let timer: ReturnType<typeof setTimeout>;
  const look = () => {
    clearTimeout(timer);
    timer = setTimeout(look, msUntilTomorrow());
    listener();
  };
  look();
  const stopListening = appState.onChange(look);
  return () => {
    clearTimeout(timer);
    stopListening();
  };
}

/** Today as "YYYY-MM-DD"; whoever asks is drawn again when it is over. */
export const useToday = (): string => useSyncExternalStore(onNewDay, toDateString);
