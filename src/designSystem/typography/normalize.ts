import { isIos, pixelRatio, windowSize } from '@/platform/device';

const DESIGN_WIDTH = 320;
/** An opened foldable is wider, and may be closed while the app runs. */
const WIDEST_PHONE = 480;
const scale = Math.min(windowSize().width, WIDEST_PHONE) / DESIGN_WIDTH;

/** Scales a size of the design to the width of this screen. */
export function normalize(size: number): number {
  const wholePixels = Math.round(size * scale * pixelRatio) / pixelRatio;
  const rounded = Math.round(wholePixels);
  return isIos ? rounded : rounded - 2;
}
