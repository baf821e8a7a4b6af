/** Notes which element has the keyboard's focus; the answer puts it back there, unless it has gone elsewhere. */
export function rememberFocus() {
  const element = document.activeElement;
  return () => {
    // The screens stay out of reach until they have been drawn without the layer.
    setTimeout(() => {
      const isFree = !document.activeElement || document.activeElement === document.body;
      if (isFree && element instanceof HTMLElement && element.isConnected)
        element.focus({ preventScroll: true });
    });
  };
}
