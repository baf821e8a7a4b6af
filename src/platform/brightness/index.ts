import { getBrightnessAsync, restoreSystemBrightnessAsync, setBrightnessAsync } from 'expo-brightness';
import { debugLog } from '@/utils/debugLog';
import { appState } from '../appState';
import { isAndroid } from '../device';
import type { Brightness } from './types';

type GiveBack = () => Promise<void>;

/** An iPhone's brightness is that of all apps: what can't be read, and thus not given back, is left alone. */
async function turnFull(): Promise<GiveBack> {
  const before = isAndroid ? undefined : await getBrightnessAsync();
  await setBrightnessAsync(1);
  return before === undefined ? restoreSystemBrightnessAsync : () => setBrightnessAsync(before);
}

let keepers = 0;
let giveBack: GiveBack | undefined;
let lastChange = Promise.resolve();

async function settle(): Promise<void> {
  // An app in the background can't change an iPhone's any more, so "inactive" must do.
  const isWanted = keepers > 0 && appState.current() === 'active';
  if (isWanted === Boolean(giveBack)) return;
  const end = giveBack;
  giveBack = undefined;
  if (end) await end();
  else giveBack = await turnFull();
}

/** One change after the other: a code that is closed at once must not leave a bright screen. */
function follow(): void {
  lastChange = lastChange
    .then(settle)
    .catch((failure) => debugLog.log('The brightness could not be changed', failure));
}

export const brightness: Brightness = {
  keepFull() {
    keepers += 1;
    follow();
    const stopListening = appState.onChange(follow);
    return () => {
      keepers -= 1;
      stopListening();
      follow();
    };
  },
};
