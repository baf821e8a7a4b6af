import { moveFocus } from './moveFocus';
import type { ScreenReader } from './types';

const SPOKEN_MS = 1000;
let region: HTMLElement | undefined;

/** Screen readers read out what changes in here; it takes no room on the page. */
function liveRegion(): HTMLElement {
  if (region) return region;
  region = document.createElement('div');
  region.setAttribute('aria-live', 'polite');
  region.style.cssText = 'position:absolute;top:0;width:1px;height:1px;overflow:hidden;clip-path:inset(50%)';
  document.body.append(region);
  return region;
}

export const screenReader: ScreenReader = {
  // Browsers keep it to themselves.
  isRunning: async () => false,
  onChange: () => () => {},
  focus: ({ current }) => {
    const element: unknown = current;
    if (element instanceof HTMLElement) moveFocus(element);
  },
  announce: (text) => {
    const line = document.createElement('p');
    liveRegion().append(line);
    // Only a change after the line is there is read out.
    requestAnimationFrame(() => {
      line.textContent = text;
    });
    setTimeout(() => line.remove(), SPOKEN_MS);
  },
};
