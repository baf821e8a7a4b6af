import { appState } from '.';

/** Does it at once, or when the traveller comes back. */
export function whenInSight(act: () => void): void {
  if (appState.current() !== 'background') {
    act();
    return;
  }
  const stop = appState.onChange((status) => {
    if (status === 'background') return;
    stop();
    act();
  });
}
