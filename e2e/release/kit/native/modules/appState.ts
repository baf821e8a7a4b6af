import { emit } from '../engine';
import { isAndroid } from '../host';

type State = 'active' | 'inactive' | 'background';

let state: State = 'active';

export function setAppState(next: State) {
  if (state === next) return;
  state = next;
  emit('appStateDidChange', { app_state: state });
  if (isAndroid && state !== 'inactive') emit('onHostStateChange', state);
}

export const appState = {
  AppState: {
    getConstants: () => ({ initialAppState: state }),
    getCurrentAppState: (done: (now: object) => void) => done({ app_state: state }),
  },
  DeviceEventManager: { invokeDefaultBackPressHandler: () => setAppState('background') },
};
