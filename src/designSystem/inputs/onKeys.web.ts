import type { KeyActions } from './onKeys';

type KeyPress = Pick<
  KeyboardEvent,
  'key' | 'altKey' | 'ctrlKey' | 'metaKey' | 'preventDefault' | 'stopPropagation' | 'defaultPrevented'
>;

export const onKeys = (actions: KeyActions): object => ({
  onKeyDown: (event: KeyPress) => {
    const act = actions[event.key];
    // Together with one of these, a key is the browser's own: Alt and the left arrow go back.
    const isForBrowser = event.altKey || event.ctrlKey || event.metaKey;
    if (!act || isForBrowser || event.defaultPrevented) return;
    event.preventDefault();
    event.stopPropagation();
    act();
  },
});
