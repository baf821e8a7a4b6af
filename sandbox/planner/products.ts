/*
 * Gives each kind of line a product code and a word. The codes serve both to filter planned runs
 * by a bit mask and to describe live runs in answers.
 */
import { isTrain, type Kind } from '../timetable/line';
import type { LiveRun } from '../timetable/live';
import type { Run } from '../timetable/runs';

/**
 * L and P share code 6, so bit 6 (value 64) lets both through or neither.
 */
const products: Record<Kind | 'REPLACEMENT', { code: number; word: string }> = {
  HSR: { code: 0, word: 'High-speed train' },
  IC: { code: 2, word: 'InterCity' },
  S: { code: 4, word: 'Suburban train' },
  REPLACEMENT: { code: 5, word: 'Replacement bus' },
  L: { code: 6, word: 'Local train' },
  P: { code: 6, word: 'Peak-hour train' },
  METRO: { code: 8, word: 'Metro' },
  BUS: { code: 9, word: 'Bus' },
  TRAM: { code: 10, word: 'Tram' },
};

/** Bit n of the mask stands for the product with code n. */
export const isAmong = (mask: number, { line }: Run) => (mask & (1 << products[line.kind].code)) !== 0;

export const writeProduct = ({ line, number, replacedByBus }: LiveRun) => {
  // A replaced train takes code 5 and category BUS, yet isTrain still looks at its line, so the
  // name is "BUS " plus the train number.
  const { code, word } = products[replacedByBus ? 'REPLACEMENT' : line.kind];
  const category = replacedByBus ? 'BUS' : line.category;
  return {
    name: isTrain(line) ? category.padEnd(4) + number : `${word} ${line.name}`,
    num: number,
    line: line.name,
    catOut: category,
    catIn: category,
    catCode: String(code),
    catOutS: category,
    catOutL: word,
    admin: isTrain(line) ? '77' : '50',
  };
};
