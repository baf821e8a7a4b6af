/**
 * Notes which element has the keyboard's focus, and how far the page is scrolled; the answer puts both back, unless
 * the focus has gone elsewhere.
 */
export function rememberFocus() {
  const element = document.activeElement;
  const { scrollY } = window;
  return () => {
    // The screens stay out of reach until they have been drawn without the layer.
    setTimeout(() => {
      const isFree = !document.activeElement || document.activeElement === document.body;
      if (isFree && element instanceof HTMLElement && element.isConnected)
        element.focus({ preventScroll: true });
      if (document.activeElement === element) window.scrollTo(0, scrollY);
    });
  };
}
