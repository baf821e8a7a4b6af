const ROOM_ABOVE = 24;
const ROOM_BELOW = 8;

/** Where an element will stand on the page once nothing moves any more. */
function topOf(element: HTMLElement): number {
  const { offsetParent: parent, offsetTop } = element;
  return parent instanceof HTMLElement ? topOf(parent) - parent.scrollTop + offsetTop : offsetTop;
}

/**
 * In a window that is lower than the frame: scrolls the page to the top of a screen or a dialog, or further, until
 * what has the focus in it is in sight.
 */
export function showOnPage(part: HTMLElement): void {
  const { activeElement } = document;
  const focused = activeElement instanceof HTMLElement && part.contains(activeElement) ? activeElement : part;
  const top = topOf(focused);
  const leastNeeded = top + focused.offsetHeight + ROOM_BELOW - window.innerHeight;
  window.scrollTo(0, Math.max(topOf(part) - ROOM_ABOVE, Math.min(leastNeeded, top - ROOM_ABOVE)));
}
