// What a view's style asks of the layout engine.
import {
  Align,
  Display,
  Edge,
  FlexDirection,
  Gutter,
  Justify,
  type Node,
  Overflow,
  PositionType,
  Wrap,
} from 'yoga-layout/load';
import type { View } from '../views';

const sizes = [
  'Width',
  'Height',
  'MinWidth',
  'MinHeight',
  'MaxWidth',
  'MaxHeight',
  'Flex',
  'FlexGrow',
  'FlexShrink',
  'FlexBasis',
  'AspectRatio',
] as const;

const choices = [
  ['flexDirection', FlexDirection, 'setFlexDirection'],
  ['flexWrap', Wrap, 'setFlexWrap'],
  ['justifyContent', Justify, 'setJustifyContent'],
  ['alignItems', Align, 'setAlignItems'],
  ['alignSelf', Align, 'setAlignSelf'],
  ['alignContent', Align, 'setAlignContent'],
  ['position', PositionType, 'setPositionType'],
  ['display', Display, 'setDisplay'],
  ['overflow', Overflow, 'setOverflow'],
] as const;

const sides = {
  '': Edge.All,
  Left: Edge.Left,
  Right: Edge.Right,
  Top: Edge.Top,
  Bottom: Edge.Bottom,
  Start: Edge.Start,
  End: Edge.End,
  Horizontal: Edge.Horizontal,
  Vertical: Edge.Vertical,
};

export const places = {
  left: Edge.Left,
  right: Edge.Right,
  top: Edge.Top,
  bottom: Edge.Bottom,
  start: Edge.Start,
  end: Edge.End,
  inset: Edge.All,
};

const gaps = { gap: Gutter.All, rowGap: Gutter.Row, columnGap: Gutter.Column };

const lowerFirst = (name: string) => name.charAt(0).toLowerCase() + name.slice(1);

/** "flex-start" is FlexStart. */
const chosen = (options: object, name: unknown): number | undefined =>
  Object.entries(options).find(
    ([option]) => option.toLowerCase() === String(name).replaceAll('-', '').toLowerCase(),
  )?.[1];

export function applyStyle(node: Node, { props }: View) {
  const lengthOf = (name: string) => props[name] as number | undefined;
  for (const name of sizes) {
    const length = lengthOf(lowerFirst(name));
    if (length != null) node[`set${name}`](length);
  }
  for (const [name, options, set] of choices) {
    const choice = chosen(options, props[name]);
    if (choice !== undefined) node[set](choice as never);
  }
  for (const [side, edge] of Object.entries(sides)) {
    const [margin, padding, border] = [`margin${side}`, `padding${side}`, `border${side}Width`].map(lengthOf);
    if (margin != null) node.setMargin(edge, margin);
    if (padding != null) node.setPadding(edge, padding);
    if (border != null) node.setBorder(edge, border);
  }
  for (const [name, edge] of Object.entries(places)) {
    const length = lengthOf(name);
    if (length != null) node.setPosition(edge, length);
  }
  for (const [name, gutter] of Object.entries(gaps)) {
    const length = lengthOf(name);
    if (length != null) node.setGap(gutter, length);
  }
}
