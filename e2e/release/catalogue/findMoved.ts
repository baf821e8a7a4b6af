import type { Place } from './place';

/** Less than half a line, and more than what a phone's own switches and its rounding make out. */
const tolerance = 8;

/** Clocks go on meanwhile. */
const wordsOf = ({ text }: Place) => text.replace(/\d/g, '0').replace(/\s+/g, ' ').trim();

const isNear = (one: number, other: number) => Math.abs(one - other) <= tolerance;

/** A phone makes a text of several lines as narrow as its words, and puts that at the start, middle or end. */
function liesAlike(phone: Place, browser: Place) {
  const toStart = phone.x - browser.x;
  const toEnd = toStart + phone.width - browser.width;
  return (
    [toStart, toEnd, (toStart + toEnd) / 2].some((distance) => isNear(distance, 0)) &&
    isNear(phone.height, browser.height) &&
    (isNear(phone.width, browser.width) || Number(phone.lines) > 1)
  );
}

const describe = ({ x, y, width, height }: Place) =>
  `${Math.round(width)} x ${Math.round(height)} at ${Math.round(x)}, ${Math.round(y)}`;

/** The texts that the phone draws flat, elsewhere than the browser, or not at all. */
export function findMoved(onPhone: Place[], inBrowser: Place[]): string[] {
  const left = [...onPhone];
  // A text pushes all below it down, and only itself is to be told.
  let push = 0;
  return inBrowser.filter(wordsOf).flatMap((browser) => {
    const words = wordsOf(browser);
    const index = left.findIndex((place) => wordsOf(place) === words);
    const [phone] = index < 0 ? [] : left.splice(index, 1);
    if (!phone) return [`"${words}" is missing`];
    const isInLine = isNear(phone.y - browser.y, push);
    push = phone.y - browser.y;
    if (isInLine && liesAlike(phone, browser)) return [];
    return [`"${words}" is ${describe(phone)}, and in the browser ${describe(browser)}`];
  });
}
