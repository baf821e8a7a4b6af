import type { KeyActions } from './onKeys';

type KeyPress = Pick<KeyboardEvent, 'key' | 'preventDefault' | 'stopPropagation' | 'defaultPrevented'>;

export const onKeys = (actions: KeyActions): object => ({
  onKeyDown: (event: KeyPress) => {
    const act = actions[event.key];
    if (!act || event.defaultPrevented) return;
    event.preventDefault();
    event.stopPropagation();
    act();
  },
});
