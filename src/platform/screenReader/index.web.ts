import { moveFocus } from './moveFocus';
import type { ScreenReader } from './types';

const SPOKEN_MS = 1000;
const ONCE_THERE_MS = 50;
let region: HTMLElement | undefined;
let texts: string[] = [];
let clearing: ReturnType<typeof setTimeout>;

/** Screen readers read out all of it whenever it changes, so it holds one line; it takes no room on the page. */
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
    const line = liveRegion();
    // What comes at once is said together.
    if (texts.push(text) > 1) return;
    setTimeout(() => {
      line.textContent = texts.join(' ');
      texts = [];
      clearTimeout(clearing);
      clearing = setTimeout(() => (line.textContent = ''), SPOKEN_MS);
    }, ONCE_THERE_MS);
  },
};
