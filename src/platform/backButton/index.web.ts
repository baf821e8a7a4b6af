import type { BackButton } from './types';

/*
 * The page's own history entry lies under one of ours. The browser's back uncovers the page's entry: when a
 * listener keeps the press we go forward again onto ours, otherwise one more step back leaves the page.
 *
 * Ours is added at a click or a key, since browsers skip entries that a page adds by itself, and it is never
 * added again while it is there: a page that adds one at each press is left at the second.
 */
const listeners: (() => boolean)[] = [];
let isLeaving = false;

const isOnOurEntry = (): boolean => history.state?.takesBack === true;

function addOurEntry() {
  if (!isOnOurEntry()) history.pushState({ takesBack: true }, '');
}

function onEntryChange() {
  if (isOnOurEntry()) return;
  const isTaken = !isLeaving && [...listeners].reverse().some((listener) => listener());
  isLeaving = false;
  if (isTaken) history.forward();
  else history.back();
}

window.addEventListener('click', addOurEntry, { capture: true });
window.addEventListener('keydown', addOurEntry, { capture: true });
window.addEventListener('popstate', onEntryChange);

export const backButton: BackButton = {
  onPress: (listener) => {
    listeners.push(listener);
    return () => {
      const position = listeners.lastIndexOf(listener);
      if (position >= 0) listeners.splice(position, 1);
    };
  },
  leaveApp: () => {
    isLeaving = isOnOurEntry();
    history.back();
  },
};
