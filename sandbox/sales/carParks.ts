/*
 * Offers a day's parking at stations from a fixed table of lots. `all` gives each station's lots a
 * car park id; `parkingOffers` prices them for one day, and from those offers come both the free
 * places listed per car park and the quotes for one of them. Prices and places depend on whether
 * the day falls in a weekend.
 */
import { isWeekend } from '../clock';
import { type Resolvers, serviceError } from '../graphql';
import { type StationName, stations } from '../network/stations';
import { checkDay } from './days';
import { writeStation } from './locations';
import { inItsLanguage, money, type Offer, type Wish, writeQuote } from './offer';
import { type Language, type Product, writeProduct } from './product';
import type { Tag } from './tags';
import { parkingTexts } from './texts/parking';

const parking = (id: keyof typeof parkingTexts, priority: number, tags?: Tag[]): Product => ({
  id,
  type: 'STALLO_TICKET',
  texts: parkingTexts[id],
  priority,
  tags,
});

/** Stands for all of them among the other products, and is not sold itself. */
const anyParking = parking('PK0', 0);
const openAir = parking('PK1', 20);
const garage = parking('PK2', 10, ['COVERED']);

/** `cents` is for a weekday. The free places don't go down with what is sold. */
type Lot = { product: Product; cents: number; free: [onWeekdays: number, atWeekends: number] };

const lotsByStation: [StationName, ...Lot[]][] = [
  ['Oskavell-Centraal', { product: garage, cents: 1480, free: [0, 0] }],
  [
    'Oskavell-Zuid',
    { product: openAir, cents: 920, free: [0, 0] },
    { product: garage, cents: 1260, free: [35, 210] },
  ],
  [
    'Tiramond-Centraal',
    { product: openAir, cents: 740, free: [48, 160] },
    { product: garage, cents: 1080, free: [12, 95] },
  ],
  ['Quelmar', { product: openAir, cents: 560, free: [120, 30] }],
  [
    'Zevrany',
    { product: openAir, cents: 620, free: [64, 180] },
    { product: garage, cents: 880, free: [1, 70] },
  ],
  ['Lunèvra', { product: openAir, cents: 480, free: [0, 55] }],
  ['Brask-Ondre', { product: openAir, cents: 360, free: [22, 40] }],
  ['Torvimel', { product: openAir, cents: 420, free: [37, 80] }],
];

/**
 * The id is an 8 followed by the station's code without its first two characters: a code of 30001
 * would give 8001.
 */
const all = lotsByStation.map(([name, ...lots]) => ({
  id: `8${stations[name].code.slice(2)}`,
  station: stations[name],
  lots,
}));

export type CarPark = (typeof all)[number];

export function carParkWithId(id: Wish['departureId']) {
  const carPark = all.find((one) => one.id === id);
  if (!carPark) throw serviceError('BAD_USER_INPUT', `No car park has the id "${id}".`);
  return carPark;
}

/** It goes by its station's name. */
export const writeCarPark = ({ id, station }: CarPark, language: Language) => ({
  ...writeStation(station, language),
  id,
});

/**
 * Halves the weekday price, so the prices in the table must be even to give whole cents: 1480
 * becomes 740.
 */
const atWeekends = (cents: number) => cents / 2;

/**
 * The day is checked before a price is made for it. The garage at Oskavell-Zuid costs 1260 with 35
 * places on a weekday, and 630 with 210 places at the weekend.
 */
function offerOf({ product, cents, free }: Lot, day: string): Offer & { freePlaces: number } {
  checkDay(day);
  return {
    product,
    travelClass: 'NONE',
    cents: isWeekend(day) ? atWeekends(cents) : cents,
    travelDate: day,
    lastDay: day,
    freePlaces: free[isWeekend(day) ? 1 : 0],
  };
}

/** A day in every lot of the car park, also in a full one. */
export const parkingOffers = ({ lots }: CarPark, day: string) => lots.map((lot) => offerOf(lot, day));

/**
 * Holds weekday and weekend prices alike, so the range quoted below runs from 180, half of 360, up
 * to 1480.
 */
const prices = all.flatMap(({ lots }) => lots.flatMap(({ cents }) => [cents, atWeekends(cents)]));

type Question = { language: Language; startDate: string };

export const carParks: Resolvers = {
  quotesForOtherProductTypes: () => [
    {
      product: inItsLanguage((language) => writeProduct(anyParking, language)),
      travelClass: 'NONE',
      minPrice: money(Math.min(...prices)),
      maxPrice: money(Math.max(...prices)),
      labels: [],
    },
  ],
  // Adds up the lots of each car park: Tiramond-Centraal has 48 + 12 = 60 places on a weekday and
  // 160 + 95 = 255 at the weekend.
  stalloLocations: ({ language, startDate }: Question) =>
    all.map((carPark) => ({
      ...writeCarPark(carPark, language),
      availableParkingSpots: parkingOffers(carPark, startDate).reduce(
        (sum, { freePlaces }) => sum + freePlaces,
        0,
      ),
    })),
  stalloQuote: ({ language, startDate, locationId }: Question & { locationId: string }) =>
    parkingOffers(carParkWithId(locationId), startDate).map((offer) => ({
      ...writeQuote(offer, language),
      stalloAvailableSpots: offer.freePlaces,
      stalloType: 'CAR',
    })),
};
