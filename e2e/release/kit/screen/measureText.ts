// How a text falls into lines.
import type { Lines, Props, View } from '../views';
import type { Font } from './readFont';

type Style = {
  fontSize: number;
  fontFamily?: string;
  letterSpacing?: number;
  lineHeight?: number;
  allowFontScaling?: boolean;
  maxFontSizeMultiplier?: number;
  textTransform?: string;
};

const inherited = [
  'fontSize',
  'fontFamily',
  'letterSpacing',
  'lineHeight',
  'allowFontScaling',
  'maxFontSizeMultiplier',
  'textTransform',
] as const;

const usualStyle: Style = { fontSize: 14 };

const styleWithin = (outer: Style, props: Props): Style => ({
  ...outer,
  ...Object.fromEntries(inherited.filter((name) => props[name] != null).map((name) => [name, props[name]])),
});

/** By how much the system's letters grow, which a text may limit. */
export const scaleOf = ({ allowFontScaling, maxFontSizeMultiplier }: Partial<Style>, fontScale: number) =>
  allowFontScaling === false ? 1 : Math.min(fontScale, maxFontSizeMultiplier || Number.POSITIVE_INFINITY);

type Letter = { sign: string; width: number };

const breaksAfter = (sign: string) => sign === ' ' || sign === '-' || sign === '\n';

/** Words with what ends them: a space that ends a line takes no room in it. */
function splitIntoWords(letters: Letter[]) {
  const words: { width: number; space: number; endsLine: boolean }[] = [];
  let isNew = true;
  for (const { sign, width } of letters) {
    if (isNew) words.push({ width: 0, space: 0, endsLine: false });
    const word = words[words.length - 1] as (typeof words)[number];
    if (sign === '\n') word.endsLine = true;
    else if (sign === ' ') word.space += width;
    else word.width += width;
    isNew = breaksAfter(sign);
  }
  return words;
}

/** The width of each line. A word that is too long for a line is cut. */
function breakIntoLines(letters: Letter[], room: number): number[] {
  const lines = [0];
  let space = 0;
  const startLine = () => {
    lines.push(0);
    space = 0;
  };
  for (const word of splitIntoWords(letters)) {
    let { width } = word;
    const used = lines[lines.length - 1] as number;
    if (used > 0 && used + space + width > room) startLine();
    while (width > room && room > 0) {
      lines[lines.length - 1] = room;
      startLine();
      width -= room;
    }
    lines[lines.length - 1] = (lines[lines.length - 1] as number) + space + width;
    space = word.space;
    if (word.endsLine) startLine();
  }
  return lines;
}

/** Answers a function that lays the text into a width: it is asked several times for each layout. */
export function measureText(view: View, fontOf: (family?: string) => Font, fontScale: number) {
  const letters: Letter[] = [];
  let lineHeight = 0;

  const read = (part: View, outer: Style) => {
    const style = styleWithin(outer, part.props);
    for (const child of part.children) read(child, style);
    if (part.type !== 'RCTRawText') return;
    const scale = scaleOf(style, fontScale);
    const font = fontOf(style.fontFamily);
    const size = style.fontSize * scale;
    lineHeight = Math.max(lineHeight, style.lineHeight ? style.lineHeight * scale : size * font.lineHeight);
    const text = part.props.text ?? '';
    for (const sign of style.textTransform === 'uppercase' ? text.toUpperCase() : text) {
      letters.push({ sign, width: font.widthOf(sign) * size + (style.letterSpacing ?? 0) });
    }
  };
  read(view, usualStyle);

  const most = Number(view.props.numberOfLines) || Number.POSITIVE_INFINITY;
  return (room: number): Lines & { width: number } => {
    const widths = breakIntoLines(letters, room + 0.01);
    const shown = Math.min(widths.length, most);
    // The last line of a text that is cut takes all the room.
    const width = widths.length > shown ? room : Math.min(Math.max(...widths), room);
    return { width, height: lineHeight, needed: widths.length, shown };
  };
}
