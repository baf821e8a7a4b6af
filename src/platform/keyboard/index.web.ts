import type { Keyboard } from './types';

/** Lower than any keyboard, higher than the bars that a browser shows and hides. */
const LEAST_HEIGHT = 150;

export const keyboard: Keyboard = {
  onChange: (listener) => {
    const viewport = window.visualViewport;
    if (!viewport) return () => {};
    let wasVisible = false;
    const compare = () => {
      const isVisible = window.innerHeight - viewport.height * viewport.scale > LEAST_HEIGHT;
      if (isVisible !== wasVisible) listener(isVisible);
      wasVisible = isVisible;
    };
    viewport.addEventListener('resize', compare);
    return () => viewport.removeEventListener('resize', compare);
  },
};
