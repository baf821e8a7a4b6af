let usesKeyboard = false;
window.addEventListener('keydown', () => (usesKeyboard = true), { capture: true });
window.addEventListener('pointerdown', () => (usesKeyboard = false), { capture: true });

/**
 * Gives the browser's focus to any element, and says whether it took it. One that is no control can hold the
 * focus for this once, and shows a ring only to those who use the keyboard.
 */
export function moveFocus(element: HTMLElement): boolean {
  const hasFocus = () => document.activeElement === element;
  if (element.tabIndex >= 0 || element.hasAttribute('tabindex')) {
    element.focus({ preventScroll: true });
    return hasFocus();
  }

  // It is also told of a blur when the traveller has only gone to another window.
  const restoreOnceLeft = () => {
    if (hasFocus()) return;
    element.removeEventListener('blur', restoreOnceLeft);
    element.removeAttribute('tabindex');
    element.style.outline = '';
  };
  element.tabIndex = -1;
  element.style.outline = usesKeyboard ? '' : 'none';
  element.addEventListener('blur', restoreOnceLeft);
  element.focus({ preventScroll: true });
  restoreOnceLeft();
  return hasFocus();
}
