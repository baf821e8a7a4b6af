import { onKeys } from '../inputs/onKeys';

const move = (by: number) => () => {
  const tabs = [...document.querySelectorAll<HTMLElement>('[role=tablist]:focus-within [role=tab]')];
  const current = tabs.indexOf(document.activeElement as HTMLElement);
  tabs.at((current + by) % tabs.length)?.focus();
};

/** For a list of tabs: a screen reader leaves these keys to it. They only move the focus; Enter opens the tab. */
export const arrowKeys = onKeys({ ArrowLeft: move(-1), ArrowRight: move(1) });
