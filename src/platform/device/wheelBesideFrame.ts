const scrolls = (element: Element) => /auto|scroll/.test(getComputedStyle(element).overflowY);

/** The innermost list that can move, and those around it, as with a turn over them. */
function turn(element: Element | null, distance: number) {
  for (let list = element; list; list = list.parentElement) {
    const place = list.scrollTop;
    if (scrolls(list)) list.scrollTop += distance;
    if (list.scrollTop !== place) return;
  }
}

/** On a wide screen, a turn of the wheel beside the frame counts as one within it at the same height. */
export function followWheelBeside(frame: HTMLElement): void {
  const follow = ({ target, ctrlKey, clientY, deltaY }: WheelEvent) => {
    const page = document.documentElement;
    // With Ctrl it is the browser's zoom, and the page of a low window moves by itself.
    if (ctrlKey || frame.contains(target as Node) || page.scrollHeight > page.clientHeight) return;
    const { left, width } = frame.getBoundingClientRect();
    turn(document.elementFromPoint(left + width / 2, clientY), deltaY);
  };
  window.addEventListener('wheel', follow, { passive: true });
}
