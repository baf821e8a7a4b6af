/** What a view is drawn with. Only what the kit reads is named. */
export type Props = {
  text?: string;
  placeholder?: string;
  testID?: string;
  accessibilityLabel?: string;
  display?: string;
  opacity?: number;
  position?: string;
  horizontal?: boolean;
  [name: string]: unknown;
};

/** A view as React hands it to the phone's renderer. */
export type View = {
  tag: number;
  type: string;
  props: Props;
  children: View[];
  /** By this React knows it again, when an event comes from it. */
  handle: unknown;
};

/** In points: `x` and `y` in the window, `left` and `top` in the parent. */
export type Box = {
  x: number;
  y: number;
  left: number;
  top: number;
  width: number;
  height: number;
  /** How a text fell into lines. */
  lines?: Lines;
};

export type Boxes = Map<number, Box>;
export type Lines = { shown: number; needed: number; height: number };

export const isText = ({ type }: View) => type === 'RCTText' || type.includes('Paragraph');
export const isPicture = ({ type }: View) => type.endsWith('ImageView');
export const isField = ({ type }: View) => type.includes('TextInput');
export const isScroller = ({ type }: View) => type.endsWith('ScrollView');

/** Screens that rest stay in the tree. */
export const isHidden = ({ type, props }: View) =>
  props.display === 'none' || props.opacity === 0 || (type === 'RNSScreen' && props.activityState === 0);

export const textOf = (view: View): string =>
  view.type === 'RCTRawText' ? String(view.props.text ?? '') : view.children.map(textOf).join('');
