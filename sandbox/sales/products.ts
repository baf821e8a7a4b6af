/*
 * Lists the tickets and passes on sale, with their costs, classes and limits. Each row goes
 * through a small helper that adds the id, the type and the texts found under that id, so a
 * product can't be listed without texts. Costs are fixed cents or multiples of the route's fare,
 * and are only turned into prices elsewhere. The quotes go through the list in its own order,
 * which is not that of the priorities.
 */
import type { Product, TravelClass } from './product';
import { passTexts } from './texts/passes';
import { ticketTexts } from './texts/tickets';

/** Cents, or so many times the route's fare in second class. */
export type Cost = number | { fares: number };

/** A ticket's cost is for one way, a pass's for all of it. It is sold in the classes that have one. */
export type TravelProduct = Product & { costs: Partial<Record<TravelClass, Cost>> };

/**
 * What a row has to give itself; the helpers fill in the three fields left out here.
 */
type Row = Omit<TravelProduct, 'id' | 'type' | 'texts'>;

const ticket = (id: keyof typeof ticketTexts, row: Row): TravelProduct => ({
  id,
  type: 'STANDARD_TICKET',
  texts: ticketTexts[id],
  ...row,
});

const pass = (id: keyof typeof passTexts, row: Row): TravelProduct => ({
  id,
  type: 'PASS',
  texts: passTexts[id],
  ...row,
});

/**
 * The share of a fare that first class adds. The upgrade costs just this share: on a fare of 1700
 * that is 850, the step from 1700 to 2550. Passes with fixed prices have their first-class amount
 * written out, so they don't follow a change here.
 */
const firstClassExtra = 0.5;

/**
 * Both classes follow from one factor: 0.7 gives 0.7 fares in second class and 0.7 * 1.5 = 1.05 in
 * first.
 */
const byDistance = (fares: number) => ({
  SECOND: { fares },
  FIRST: { fares: fares * (1 + firstClassExtra) },
});

const inAnyClass = (cents: number) => ({ SECOND: cents, FIRST: cents });

export const airportSupplement = 380;

/**
 * Both ends of an age range count, so somebody of 29 still fits and somebody of 30 doesn't.
 */
const under30 = { max: 29 };

/** Only the full list holds it, with or without a route. */
export const explorerWeek = pass('DP9', {
  costs: { SECOND: 7400, FIRST: 11100 },
  lasts: { value: 7, unit: 'DAY' },
  hasFixedTraveler: true,
  tags: ['UNLIMITED'],
  priority: 20,
});

/**
 * The last entry must be the explorerWeek object itself and not a copy, because the quotes
 * recognise it by identity.
 */
export const travelProducts: readonly TravelProduct[] = [
  ticket('000', {
    costs: byDistance(1),
    supplement: 'included',
    tags: ['POPULAR'],
    priority: 90,
    isSelected: true,
  }),
  ticket('094', {
    costs: byDistance(0.7),
    supplement: 'included',
    isWeekendProduct: true,
    tags: ['SAVING'],
    priority: 95,
    isSelected: true,
  }),
  ticket('001', {
    costs: { SECOND: { fares: 0.5 } },
    supplement: 'included',
    ageRange: under30,
    tags: ['SAVING', 'PROOF'],
    priority: 80,
  }),
  ticket('65P', {
    costs: byDistance(0.7),
    supplement: 'included',
    ageRange: { min: 63 },
    tags: ['SAVING', 'PROOF'],
    priority: 75,
  }),
  ticket('097', {
    costs: inAnyClass(0),
    ageRange: { max: 9 },
    tags: ['FREE'],
    priority: 70,
    isSelected: true,
  }),
  ticket('S02', { costs: { CLASS_UPGRADE: { fares: firstClassExtra } }, priority: 65, isSelected: true }),
  ticket('700', {
    costs: inAnyClass(airportSupplement),
    supplement: 'itself',
    priority: 60,
    isSelected: true,
  }),
  ticket('832', { costs: inAnyClass(280), priority: 50, isSelected: true }),
  ticket('039', { costs: byDistance(0.65), supplement: 'included', tags: ['PROOF'], priority: 40 }),
  ticket('046', { costs: { SECOND: { fares: 0.4 } }, supplement: 'included', tags: ['PROOF'], priority: 35 }),
  ticket('089', { costs: inAnyClass(190), priority: 30 }),

  pass('DP1', {
    costs: { SECOND: 10800, FIRST: 16200 },
    rides: 12,
    lasts: { value: 12, unit: 'MONTH' },
    tags: ['POPULAR', 'SHARED'],
    priority: 90,
    isSelected: true,
  }),
  pass('DP3', {
    costs: byDistance(11),
    rides: 8,
    lasts: { value: 2, unit: 'MONTH' },
    hasFixedJourney: true,
    hasFixedTraveler: true,
    tags: ['SAVING'],
    priority: 80,
    isSelected: true,
  }),
  pass('DP5', {
    costs: { SECOND: 3300 },
    rides: 6,
    lasts: { value: 6, unit: 'MONTH' },
    hasFixedTraveler: true,
    ageRange: under30,
    tags: ['SAVING', 'PROOF'],
    priority: 70,
  }),
  pass('DP7', {
    costs: { SECOND: 21500, FIRST: 32250 },
    lasts: { value: 1, unit: 'MONTH' },
    hasFixedTraveler: true,
    tags: ['UNLIMITED'],
    priority: 60,
    isSelected: true,
  }),
  explorerWeek,
];
