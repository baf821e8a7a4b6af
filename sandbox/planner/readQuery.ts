/*
 * Turns the query parameters of a request into a wish (ends, reaches, allowed products) and a
 * page. Missing parameters fall back to usual values, while text that cannot be read ends the
 * request with a thrown problem. The smaller readers for counts and moments set the rules for all
 * numbers and times here.
 */
import { dayOf, minute, momentOf, now, timeOf } from '../clock';
import { allPlaces, findPlace } from '../network/network';
import { metresBetween, positionAt } from '../network/places';
import type { Reach } from './ownWay';
import type { Page } from './pages';
import { problem } from './problems';
import { isAmong } from './products';
import type { Wish } from './tripsOfDay';

type End = 'origin' | 'dest';

const metresTooNear = 300;
const metresOutOfCountry = 30_000;

// No developer lives in this country. So that "current location" works for them all, they stand here.
const nearCentralStation = positionAt(45.0027, -33.1965);

export const readLanguage = (query: URLSearchParams) => query.get('lang') ?? 'en';

/**
 * Accepts plain digits: "-1" and "2.5" are refused, a missing text gives the usual value.
 */
export const readCount = (text: string | null | undefined, usual: number) => {
  if (text && !/^\d+$/.test(text)) throw problem('unreadable');
  return text ? Number(text) : usual;
};

export const readMoment = (day: string, time?: string) => {
  const moment = momentOf(day, time);
  // The day must come back unchanged from momentOf, so a date that rolls over, as 2031-02-30 might
  // into March, is refused.
  if (Number.isNaN(moment) || dayOf(moment) !== day) throw problem('unreadable');
  return moment - (moment % minute);
};

const readEnd = (query: URLSearchParams, end: End) => {
  const code = query.get(`${end}ExtId`) ?? query.get(`${end}Id`)?.replace(/^.*@L=(\d+)@.*$/, '$1');
  if (code) return findPlace(code);
  const degrees = (name: string) => Number.parseFloat(query.get(`${end}Coord${name}`) ?? '');
  const position = positionAt(degrees('Lat'), degrees('Long'));
  // The sum is NaN as soon as either coordinate is.
  if (Number.isNaN(position.latitude + position.longitude)) return undefined;
  const isInCountry = allPlaces.some((place) => metresBetween(place, position) < metresOutOfCountry);
  return isInCountry ? position : nearCentralStation;
};

export const readEnds = (query: URLSearchParams) => {
  const [from, to] = [readEnd(query, 'origin'), readEnd(query, 'dest')];
  if (!from || !to) throw problem('unknownPlace');
  if (from.code === to.code) throw problem('samePlace');
  if (metresBetween(from, to) < metresTooNear) throw problem('tooNear');
  return { from, to };
};

const readReach = (query: URLSearchParams, end: End): Reach => {
  // "0" forbids, "1,,2000" allows 2000 metres.
  const metres = (name: string, usual: string) => {
    // The middle field is ignored. "1" alone gives 2000 metres, "1,,500" gives 500, and a first
    // field other than "1" gives 0.
    const [allowed, , most] = (query.get(end + name) ?? usual).split(',');
    return allowed === '1' ? readCount(most, 2000) : 0;
  };
  return { walk: metres('Walk', '1'), bike: metres('Bike', '0'), car: metres('Car', '0') };
};

export const readWish = (query: URLSearchParams): Wish => {
  // Without the parameter, ~0 has all bits set, so isAmong lets each product pass.
  const products = readCount(query.get('products'), ~0);
  return {
    ...readEnds(query),
    firstMile: readReach(query, 'origin'),
    lastMile: readReach(query, 'dest'),
    allows: (run) => isAmong(products, run),
    leastChangeTime: readCount(query.get('minChangeTime'), 0) * minute,
    fastestOnly: query.get('economic') !== '1',
  };
};

/**
 * Day and time fall back separately: a time without a date means that time today.
 */
export const readPage = (query: URLSearchParams): Page => ({
  moment: readMoment(query.get('date') ?? dayOf(now()), query.get('time') ?? timeOf(now())),
  isArrival: query.get('searchForArrival') === '1',
  size: readCount(query.get('numF'), 6),
  context: query.get('context'),
});
