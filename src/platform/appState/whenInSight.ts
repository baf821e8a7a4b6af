import { appState } from '.';

/** At once, unless the app is in the background: then as soon as the traveller is back. */
export function whenInSight(act: () => void): void {
  if (appState.current() !== 'background') {
    act();
    return;
  }
  const stop = appState.onChange((status) => {
    if (status !== 'active') return;
    stop();
    act();
  });
}
