import { type RefObject, useEffect } from 'react';
import type { ViewInstance } from 'react-native';

/** Whether something from here up to the panel has been scrolled, and may go back. */
function isScrolled(part: Element | null, panel: Element): boolean {
  if (!part || !panel.contains(part)) return false;
  return part.scrollTop > 0 || isScrolled(part.parentElement, panel);
}

/**
 * In a low window the page scrolls, and would go along with a finger that draws a panel down. As long as the panel
 * shows from its upper edge on, that finger moves the panel alone.
 */
export function useOwnDrags(panel: RefObject<ViewInstance | null>): void {
  useEffect(() => {
    const element: unknown = panel.current;
    if (!(element instanceof HTMLElement)) return undefined;
    let from = { clientX: 0, clientY: 0 };
    const begin = ({ touches: [finger] }: TouchEvent) => {
      if (finger) from = finger;
    };
    const move = (event: TouchEvent) => {
      const [finger = from] = event.touches;
      const isDown = finger.clientY - from.clientY > 2 * Math.abs(finger.clientX - from.clientX);
      const isWhole = element.getBoundingClientRect().top >= 0;
      if (event.cancelable && isDown && isWhole && !isScrolled(event.target as Element, element))
        event.preventDefault();
    };
    element.addEventListener('touchstart', begin, { passive: true });
    element.addEventListener('touchmove', move, { passive: false });
    return () => {
      element.removeEventListener('touchstart', begin);
      element.removeEventListener('touchmove', move);
    };
  }, [panel]);
}
