// Puts each view in its place, by the layout engine that phones have. Guessed is only the size of what a phone draws itself.
import { Direction, Errata, loadYoga, MeasureMode, type Node } from 'yoga-layout/load';
import type { Insets, Window } from '../native/host';
import { type Boxes, isField, isText, type View } from '../views';
import { applyStyle, places } from './applyStyle';
import { measureText } from './measureText';
import type { Font } from './readFont';

type Screen = { window: Window; insets: Insets };

/** Keeps its content clear of the system's bars, on the edges that it names. */
function applySafeArea(node: Node, { props }: View, insets: Insets) {
  const edges = props.edges as Record<keyof Insets, 'off' | 'additive' | 'maximum'> | undefined;
  for (const name of ['top', 'right', 'bottom', 'left'] as const) {
    const way = edges ? edges[name] : 'additive';
    const side = name.charAt(0).toUpperCase() + name.slice(1);
    const own = Number(props[`padding${side}`] ?? props.paddingVertical ?? props.padding ?? 0);
    if (way === 'additive') node.setPadding(places[name], insets[name] + own);
    if (way === 'maximum') node.setPadding(places[name], Math.max(insets[name], own));
  }
}

function applyOwnSize(node: Node, view: View, { window, insets }: Screen) {
  const { type, props } = view;
  if (type === 'RNCSafeAreaView') applySafeArea(node, view, insets);
  if (type.includes('ModalHostView')) {
    node.setWidth(window.width);
    node.setHeight(window.height);
  }
  if (isField(view) && props.height === undefined && props.minHeight === undefined) {
    node.setMinHeight(Number(props.fontSize ?? 16) * 1.25 + 4);
  }
  if (type.endsWith('Switch')) {
    node.setWidth(51);
    node.setHeight(31);
  }
  if (/DateTimePicker|Slider/.test(type)) node.setMinHeight(36);
  if (type.includes('DateTimePicker')) node.setMinWidth(180);
}

const yoga = loadYoga();

export async function layoutEngine(screen: Screen, fontOf: (family?: string) => Font) {
  const { Config, Node } = await yoga;
  const { width, height, scale, fontScale } = screen.window;
  const config = Config.create();
  config.setPointScaleFactor(scale);
  // As React Native sets it.
  config.setErrata(Errata.All);
  const toPixels = (length: number) => Math.ceil(length * scale) / scale;

  return (roots: View[][]): Boxes => {
    const boxes: Boxes = new Map();

    const build = (view: View): Node => {
      const node = Node.create(config);
      applyStyle(node, view);
      applyOwnSize(node, view, screen);
      if (isText(view)) {
        const measure = measureText(view, fontOf, fontScale);
        node.setMeasureFunc((room, mode) => {
          const lines = measure(mode === MeasureMode.Undefined ? Number.POSITIVE_INFINITY : room);
          return { width: toPixels(lines.width), height: toPixels(lines.shown * lines.height) };
        });
      } else {
        for (const [index, child] of view.children.entries()) node.insertChild(build(child), index);
      }
      return node;
    };

    const read = (view: View, node: Node, x: number, y: number) => {
      const { left, top, width, height } = node.getComputedLayout();
      const box = { x: x + left, y: y + top, left, top, width, height };
      if (isText(view)) boxes.set(view.tag, { ...box, lines: measureText(view, fontOf, fontScale)(width) });
      else {
        boxes.set(view.tag, box);
        for (const [index, child] of view.children.entries()) read(child, node.getChild(index), box.x, box.y);
      }
    };

    for (const views of roots) {
      const surface = Node.create(config);
      surface.setWidth(width);
      surface.setHeight(height);
      for (const [index, view] of views.entries()) surface.insertChild(build(view), index);
      surface.calculateLayout(width, height, Direction.LTR);
      for (const [index, view] of views.entries()) read(view, surface.getChild(index), 0, 0);
      surface.freeRecursive();
    }
    return boxes;
  };
}
