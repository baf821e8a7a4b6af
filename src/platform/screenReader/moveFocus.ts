let usesKeyboard = false;
window.addEventListener('keydown', () => (usesKeyboard = true), { capture: true });
window.addEventListener('pointerdown', () => (usesKeyboard = false), { capture: true });

/** At once, it would silence what a screen reader says about the element. */
const CARET_FOLLOWS_MS = 400;

/**
 * A screen reader reads on from the page's caret, which stays behind when a script moves the focus. So it follows,
 * unless the traveller has moved either by then. A text field has a caret of its own.
 */
function letCaretFollow(element: HTMLElement): void {
  const selection = getSelection();
  if (!selection || element.matches('input, textarea')) return;
  const { focusNode: node, focusOffset: offset } = selection;
  setTimeout(() => {
    const isUntouched = selection.focusNode === node && selection.focusOffset === offset;
    const hasPlaceGone = node?.isConnected === false;
    if (document.activeElement === element && (isUntouched || hasPlaceGone)) selection.collapse(element, 0);
  }, CARET_FOLLOWS_MS);
}

/** By then Orca has found it, also on a busy machine. */
const PLACE_GOES_MS = 1000;

const wordlessPlace = document.createElement('abbr');
wordlessPlace.tabIndex = -1;
wordlessPlace.style.position = 'absolute';
let placeGoes: ReturnType<typeof setTimeout>;

/**
 * When the next screen covers the pressed button, a screen reader has lost its place. Orca takes the first place in
 * what has the focus now, and says nothing of a heading that is itself this place. So for a moment the heading begins
 * with one that has no words: it can have the focus, and its kind has no name that would be read out. It must not
 * stay: other screen readers might stop at it.
 */
function beginWithPlace(heading: HTMLElement): void {
  heading.prepend(wordlessPlace);
  clearTimeout(placeGoes);
  placeGoes = setTimeout(() => wordlessPlace.remove(), PLACE_GOES_MS);
}

/**
 * Gives the browser's focus to any element, and says whether it took it. One that is no control can hold the
 * focus for this once, and shows a ring only to those who use the keyboard.
 */
export function moveFocus(element: HTMLElement): boolean {
  const hasFocus = () => document.activeElement === element;
  // It is also told of a blur when the traveller has only gone to another window.
  const restoreOnceLeft = () => {
    if (hasFocus()) return;
    element.removeEventListener('blur', restoreOnceLeft);
    element.removeAttribute('tabindex');
    element.style.outline = '';
  };

  const isControl = element.tabIndex >= 0 || element.hasAttribute('tabindex');
  if (!isControl) {
    element.tabIndex = -1;
    element.style.outline = usesKeyboard ? '' : 'none';
    element.addEventListener('blur', restoreOnceLeft);
  }
  element.focus({ preventScroll: true });
  if (hasFocus()) {
    if (element.matches('[role="heading"]')) beginWithPlace(element);
    letCaretFollow(element);
  } else if (!isControl) restoreOnceLeft();
  return hasFocus();
}
