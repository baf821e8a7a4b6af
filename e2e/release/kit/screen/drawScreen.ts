// The screen in sight as a web page, for people to look at.
import { pathToFileURL } from 'node:url';
import type { Window } from '../native/host';
import { type Box, isField, isHidden, isPicture, isScroller, isText, type View } from '../views';
import {
  asHtml,
  colour,
  css,
  drawBorder,
  length,
  moves,
  ofSide,
  type Rules,
  roundCorners,
  sides,
} from './css';
import { scaleOf } from './measureText';
import { addressOfPicture } from './pictureFiles';
import type { Font } from './readFont';

export type Screen = {
  roots: View[];
  boxOf: (view: View) => Box;
  offsetOf: (view: View) => { x: number; y: number };
  window: Window;
  fonts: Map<string, Font>;
};

/** Where the renderer ends what `zIndex` reaches. */
const endsLayers = ({ props }: View) =>
  props.collapsable === false ||
  /none|box-only/.test(String(props.pointerEvents)) ||
  /hidden|scroll/.test(String(props.overflow)) ||
  Boolean(props.accessible || props.nativeID || props.elevation) ||
  Object.entries(props).some(([name, value]) => /^on[A-Z]/.test(name) && value);

export function drawScreen({ roots, boxOf, offsetOf, window, fonts }: Screen): string {
  const family = (name: unknown) => (name ? `'${name}'` : undefined);

  const drawLetters = (part: View): string => {
    if (part.type === 'RCTRawText') return asHtml(part.props.text ?? '');
    const { props } = part;
    const size = Number(props.fontSize) * scaleOf(props as object, window.fontScale);
    const rules = {
      color: colour(props.color),
      'font-size': props.fontSize ? length(size) : undefined,
      'font-family': family(props.fontFamily),
      'text-decoration': props.textDecorationLine as string | undefined,
    };
    return `<span style="${css(rules)}">${part.children.map(drawLetters).join('')}</span>`;
  };

  const drawText = (view: View, rules: Rules): string => {
    const { lines } = boxOf(view);
    const isCut = lines && lines.needed > lines.shown;
    const text: Rules = {
      // The text's own letters: lines of others would lie at another height, and make its lines taller.
      'font-size': length(
        Number(view.props.fontSize ?? 14) * scaleOf(view.props as object, window.fontScale),
      ),
      'font-family': family(view.props.fontFamily),
      'line-height': length(lines?.height),
      'text-align': view.props.textAlign as string | undefined,
      'white-space': lines?.needed === 1 ? 'pre' : 'pre-wrap',
      ...(isCut && {
        overflow: 'hidden',
        display: '-webkit-box',
        '-webkit-box-orient': 'vertical',
        '-webkit-line-clamp': lines.shown,
      }),
    };
    for (const side of sides) {
      text[`padding-${side.toLowerCase()}`] = length(ofSide(view.props, side, (which) => `padding${which}`));
    }
    return `<div style="${css({ ...rules, ...text })}">${drawLetters(view)}</div>`;
  };

  const drawPicture = ({ props }: View, rules: Rules): string => {
    const [source] = (props.source ?? props.src ?? []) as { uri?: string }[];
    const address = addressOfPicture(source?.uri ?? '');
    const place = `url('${address}') center/${props.resizeMode === 'cover' ? 'cover' : 'contain'} no-repeat`;
    const drawn = props.tintColor
      ? { background: colour(props.tintColor), '-webkit-mask': place }
      : { background: place };
    return `<div style="${css({ ...rules, ...(address && drawn) })}">${drawBorder(props)}</div>`;
  };

  const drawField = ({ props }: View, rules: Rules): string => {
    const field = {
      display: 'flex',
      'align-items': 'center',
      'padding-left': length(ofSide(props, 'Left', (which) => `padding${which}`)),
      'font-family': family(props.fontFamily),
      'font-size': length(props.fontSize ?? 16),
      color: props.text ? colour(props.color) : 'grey',
    };
    const text = asHtml(props.text || props.placeholder || '');
    return `<div style="${css({ ...rules, ...field })}">${drawBorder(props)}${text}</div>`;
  };

  const draw = (view: View): string => {
    if (isHidden(view)) return '';
    const { left, top, width, height } = boxOf(view);
    const { props } = view;
    const rules: Rules = {
      position: 'absolute',
      'box-sizing': 'border-box',
      left: length(left),
      top: length(top),
      width: length(width),
      height: length(height),
      background: colour(props.backgroundColor),
      opacity: props.opacity,
      transform: moves(props.transform),
      overflow: props.overflow === 'hidden' || isScroller(view) ? 'hidden' : undefined,
      'z-index': props.zIndex as number | undefined,
      isolation: endsLayers(view) ? 'isolate' : undefined,
      ...roundCorners(props),
    };
    if (isText(view)) return drawText(view, rules);
    if (isPicture(view)) return drawPicture(view, rules);
    if (isField(view)) return drawField(view, rules);
    if (view.type.endsWith('Switch')) {
      rules.background = props.value || props.on ? 'green' : 'grey';
      rules['border-radius'] = '16px';
    }
    const { x, y } = isScroller(view) ? offsetOf(view) : { x: 0, y: 0 };
    const content = view.children.map(draw).join('');
    const scrolled = `position:absolute;left:${-x}px;top:${-y}px`;
    return `<div style="${css(rules)}">${drawBorder(props)}<div style="${scrolled}">${content}</div></div>`;
  };

  const faces = [...fonts].map(
    ([name, { file }]) => `@font-face{font-family:'${name}';src:url('${pathToFileURL(file).href}')}`,
  );
  return `<!doctype html><meta charset="utf-8"><style>${faces.join('')}body{margin:0;overflow:hidden}</style>${roots.map(draw).join('')}`;
}
