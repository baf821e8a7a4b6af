// The widths of letters, from a TrueType file.
import { readFileSync } from 'node:fs';

export type Font = {
  file: string;
  /** Of a letter and of a line, as parts of the font's size. */
  widthOf: (letter: string) => number;
  lineHeight: number;
};

function findTables(data: Buffer): Record<string, number> {
  const count = data.readUInt16BE(4);
  const entries = Array.from({ length: count }, (_, index) => 12 + 16 * index);
  return Object.fromEntries(
    entries.map((at) => [data.toString('latin1', at, at + 4), data.readUInt32BE(at + 8)]),
  );
}

/** Of the table for characters, the part that each font has: runs of characters, each with its glyphs. */
function readGlyphs(data: Buffer, table: number): Map<number, number> {
  const parts = Array.from({ length: data.readUInt16BE(table + 2) }, (_, index) => table + 4 + 8 * index);
  const start = parts
    .map((part) => table + data.readUInt32BE(part + 4))
    .find((part) => data.readUInt16BE(part) === 4);
  const glyphs = new Map<number, number>();
  if (start === undefined) return glyphs;

  const size = data.readUInt16BE(start + 6);
  for (let at = 0; at < size; at += 2) {
    const last = data.readUInt16BE(start + 14 + at);
    const first = data.readUInt16BE(start + 16 + size + at);
    const shift = data.readUInt16BE(start + 16 + 2 * size + at);
    const rangeAt = start + 16 + 3 * size + at;
    const range = data.readUInt16BE(rangeAt);
    for (let character = first; character <= last && character < 0xffff; character++) {
      const listed = range ? data.readUInt16BE(rangeAt + range + 2 * (character - first)) : character;
      if (listed) glyphs.set(character, (listed + shift) & 0xffff);
    }
  }
  return glyphs;
}

/** About that of a letter the font lacks, which the phone takes from another one. */
const usualWidth = 0.6;

export function readFont(file: string): Font {
  const data = readFileSync(file);
  const { head = 0, hhea = 0, hmtx = 0, cmap = 0 } = findTables(data);
  const unit = data.readUInt16BE(head + 18);
  const widths = data.readUInt16BE(hhea + 34);
  const glyphs = readGlyphs(data, cmap);
  const [above, below, gap] = [4, 6, 8].map((at) => data.readInt16BE(hhea + at)) as [number, number, number];
  return {
    file,
    widthOf: (letter) => {
      const glyph = glyphs.get(letter.codePointAt(0) ?? 0);
      if (glyph === undefined) return usualWidth;
      return data.readUInt16BE(hmtx + 4 * Math.min(glyph, widths - 1)) / unit;
    },
    lineHeight: (above - below + gap) / unit,
  };
}
