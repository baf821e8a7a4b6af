let usesKeyboard = false;
window.addEventListener('keydown', () => (usesKeyboard = true), { capture: true });
window.addEventListener('pointerdown', () => (usesKeyboard = false), { capture: true });

/**
 * Gives the browser's focus to any element, and says whether it took it. One that is no control can hold the
 * focus for this once, and shows a ring only to those who use the keyboard.
 */
export function moveFocus(element: HTMLElement): boolean {
  if (element.tabIndex < 0 && !element.hasAttribute('tabindex')) {
    element.tabIndex = -1;
    if (!usesKeyboard) element.style.outline = 'none';
    element.addEventListener('blur', takeBack);
  }
  element.focus({ preventScroll: true });
  return document.activeElement === element;
}

function takeBack(this: HTMLElement): void {
  // The traveller has only gone to another window.
  if (document.activeElement === this) return;
  this.removeEventListener('blur', takeBack);
  this.removeAttribute('tabindex');
  this.style.outline = '';
}
