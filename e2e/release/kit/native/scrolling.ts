import type { View } from '../views';
import { boxOf, commands, send } from './renderer';

const continuous = 8;
const offsets = new Map<number, { x: number; y: number }>();

/** How far a view has been scrolled; the picture of the screen needs it. */
export const offsetOf = ({ tag, props }: View) =>
  offsets.get(tag) ?? (props.contentOffset as { x: number; y: number } | undefined) ?? { x: 0, y: 0 };

function scrollTo(view: View, x: number, y: number) {
  const box = boxOf(view);
  const content = {
    width: Math.max(box.width, ...view.children.map((child) => boxOf(child).width)),
    height: Math.max(box.height, ...view.children.map((child) => boxOf(child).height)),
  };
  const contentOffset = {
    x: Math.max(0, Math.min(x, content.width - box.width)),
    y: Math.max(0, Math.min(y, content.height - box.height)),
  };
  offsets.set(view.tag, contentOffset);
  const told = {
    contentOffset,
    contentSize: content,
    layoutMeasurement: { width: box.width, height: box.height },
    contentInset: { top: 0, left: 0, bottom: 0, right: 0 },
    zoomScale: 1,
  };
  send(view, 'topScroll', told, continuous);
  send(view, 'topMomentumScrollEnd', told, continuous);
}

Object.assign(commands, {
  scrollTo: (view: View, [x, y]: [number, number]) => scrollTo(view, x, y),
  scrollToEnd: (view: View) => {
    const isSideways = view.props.horizontal || view.type.includes('Horizontal');
    scrollTo(view, isSideways ? Number.POSITIVE_INFINITY : 0, isSideways ? 0 : Number.POSITIVE_INFINITY);
  },
});
