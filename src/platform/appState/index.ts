import { AppState as System } from 'react-native';
import type { AppState, AppStatus } from './types';

/** Before the first report the system calls the state unknown: the app is just being opened then. */
const known = (state: string | null | undefined): AppStatus =>
  state === 'inactive' || state === 'background' ? state : 'active';

export const appState: AppState = {
  current: () => known(System.currentState),
  onChange: (listener) => {
    const subscription = System.addEventListener('change', (state) => listener(known(state)));
    return () => subscription.remove();
  },
};
