import { decodeEntities } from './htmlEntities';

/** A piece of text that looks the same throughout. */
export type HtmlRun = {
  text: string;
  isBold?: boolean;
  isItalic?: boolean;
  isUnderlined?: boolean;
  /** Written small and low or high, as in CO₂ or 1ˢᵗ. */
  shift?: 'sub' | 'super';
  href?: string;
};

/** A paragraph, or an item of a list with its mark. */
export type HtmlBlock = { runs: HtmlRun[]; mark?: string; depth: number };

type List = { isNumbered: boolean; items: number };
type Look = Omit<HtmlRun, 'text'>;

const looks: Record<string, Look> = {
  b: { isBold: true },
  strong: { isBold: true },
  i: { isItalic: true },
  em: { isItalic: true },
  u: { isUnderlined: true },
  sub: { shift: 'sub' },
  sup: { shift: 'super' },
  span: {},
};
const blockTags = /^(?:p|li|div|h[1-6]|tr)$/;
const unseen = /<!--[\s\S]*?(?:-->|$)|<(script|style|title|head)\b[\s\S]*?(?:<\/\1\s*>|$)/gi;
/**
 * A tag that isn't closed before the next "<" outside quotes is text. That, and a name that gives no letters
 * back, keep the search from going over the same stretch again and again.
 */
const tagOrText = /<(\/?)([a-z][a-z\d]*)(?![a-z\d])([^<>"']*(?:(?:"[^"]*"|'[^']*')[^<>"']*)*)>|[^<]+|</gi;
const hrefIn = /\shref\s*=\s*(?:"([^"]*)"|'([^']*)'|([^\s"'>]+))/i;

/** Deeper than anybody writes. Of more open tags the outermost is forgotten. */
const mostOpenTags = 16;

/**
 * Reads a short HTML text into paragraphs of plain runs. It knows the tags that texts are written with; of any
 * other only the content counts, so nothing in the text can become anything but text and links. Its time
 * grows with the text's length only.
 */
export function parseHtml(html: string): HtmlBlock[] {
  const blocks: HtmlBlock[] = [];
  const lists: List[] = [];
  const open: { tag: string; look: Look }[] = [];
  let block: HtmlBlock | undefined;

  const write = (text: string) => {
    const last = block?.runs.at(-1);
    const isAtStart = !last || /\s/.test(last.text.slice(-1));
    const shown = isAtStart ? text.replace(/^ /, '') : text;
    if (!shown) return;
    if (!block) {
      block = { runs: [], depth: lists.length };
      blocks.push(block);
    }
    const run: HtmlRun = { text: shown };
    for (const { look } of open) Object.assign(run, look);
    block.runs.push(run);
  };

  const startItem = () => {
    const list = lists.at(-1);
    if (list) list.items += 1;
    block = { runs: [], depth: Math.max(1, lists.length), mark: list?.isNumbered ? `${list.items}.` : '•' };
    blocks.push(block);
  };

  for (const [piece, slash, name, attributes = ''] of html.replace(unseen, '').matchAll(tagOrText)) {
    const tag = name?.toLowerCase();
    if (!tag) {
      write(decodeEntities(piece.replace(/[ \t\r\n]+/g, ' ')));
    } else if (tag === 'br') {
      if (block) block.runs.push({ text: '\n' });
    } else if (tag === 'li' && !slash) {
      startItem();
    } else if (tag === 'ul' || tag === 'ol') {
      if (slash) lists.pop();
      else lists.push({ isNumbered: tag === 'ol', items: 0 });
      block = undefined;
    } else if (blockTags.test(tag)) {
      // A paragraph that opens a list item belongs beside the item's mark.
      if (slash || block?.runs.length) block = undefined;
    } else if (slash) {
      const position = open.findLastIndex((element) => element.tag === tag);
      if (position >= 0) open.splice(position, 1);
    } else if (tag === 'a') {
      const [, double, single, bare] = hrefIn.exec(attributes) ?? [];
      open.push({ tag, look: { href: decodeEntities(double ?? single ?? bare ?? '') || undefined } });
    } else if (looks[tag]) {
      open.push({ tag, look: looks[tag] });
    }
    if (open.length > mostOpenTags) open.shift();
  }
  return blocks.map(withoutBlankEnd).filter(({ runs }) => runs.length > 0);
}

function withoutBlankEnd(block: HtmlBlock): HtmlBlock {
  const runs = [...block.runs];
  while (runs.length > 0) {
    const last = runs.pop();
    const text = last?.text.trimEnd();
    if (last && text) return { ...block, runs: [...runs, { ...last, text }] };
  }
  return { ...block, runs };
}

/** The text as a screen reader should speak it. */
export const htmlToText = (html: string): string =>
  parseHtml(html)
    .map(({ runs, mark }) => (mark && mark !== '•' ? `${mark} ` : '') + runs.map(({ text }) => text).join(''))
    .join('\n');

export const hasLink = (html: string): boolean =>
  parseHtml(html).some(({ runs }) => runs.some(({ href }) => href));
