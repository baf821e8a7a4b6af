import { isIos, pixelRatio, windowSize } from '@/platform/device';

const DESIGN_WIDTH = 320;
const scale = windowSize().width / DESIGN_WIDTH;

/** Scales a size of the design to the width of this screen. */
export function normalize(size: number): number {
  const wholePixels = Math.round(size * scale * pixelRatio) / pixelRatio;
  const rounded = Math.round(wholePixels);
  return isIos ? rounded : rounded - 2;
}
