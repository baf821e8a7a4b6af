/*
 * Quotes the price of a voucher's offer for a given day. A request passes through offerFor, which
 * makes sure that the traveller holds the offer and can still use it, and then through checks of
 * configuration, day and zones. The price is split between organisation, customer and government,
 * and the terms are signed together with that split. Nothing is stored: whatever a later step
 * needs to know travels in the quote itself.
 */
import { type Resolvers, serviceError } from '../graphql';
import { signatureOf } from '../identity/tokens';
import { checkDay, lastDayOf } from '../sales/days';
import { money } from '../sales/offer';
import { today } from '../sales/orderBook';
import type { TravelClass } from '../sales/product';
import { type VoucherOffer, voucherWithCode } from './book';
import { areInReach, isZone } from './tecStops';

type Money = ReturnType<typeof money>;

/** What the organisation, the customer and the government pay. */
export type SplitPrice = { component: string; b2b: Money; b2c: Money; gov: Money };

/** What a quote is for. It goes to the app as a text, and comes back with the order. */
export type Configuration = {
  voucherCode: string;
  offerId: string;
  travelClass: TravelClass;
  /** With a time, which says nothing. */
  validityStartDate: string;
  validityEndDate: string;
  zones?: [from: number, to: number];
};

type Priced = { productCatalogId: string; productType: string; productConfiguration: string };

/** Over the configuration and all that is to be paid. */
export const sign = ({ productCatalogId, productType, productConfiguration }: Priced, splits: SplitPrice[]) =>
  signatureOf(JSON.stringify([productCatalogId, productType, productConfiguration, splits]));

/**
 * The organisation gets what is left after rounding, so the parts add up to the price exactly.
 * With 999 cents and the shares 5500, 2500 and 2000, the customer pays 250, the government 200 and
 * the organisation 549, not 549.45.
 */
function splitOf(cents: number, { b2c, gov }: VoucherOffer['share']): SplitPrice {
  const partOf = (share: number) => Math.round((cents * share) / 10000);
  const [ofCustomer, ofGovernment] = [partOf(b2c), partOf(gov)];
  return {
    component: 'PRODUCT',
    b2b: money(cents - ofCustomer - ofGovernment),
    b2c: money(ofCustomer),
    gov: money(ofGovernment),
  };
}

/** Comfort is for the customer to pay. */
const firstClassSplit = (cents: number): SplitPrice => ({
  component: 'FIRST_CLASS',
  b2b: money(0),
  b2c: money(cents),
  gov: money(0),
});

type Use = { voucherCode: string; offerId: string; organismNumber: string; traveler: { id: string } };

/** An offer that its holder can still use. */
export function offerFor({ voucherCode, offerId, organismNumber, traveler }: Use) {
  const voucher = voucherWithCode(voucherCode);
  const offer = voucher?.offers.find(({ id }) => id === offerId);
  // A voucher nobody has claimed has no holderId and fails here too. Every mismatch gives the same
  // error, whichever part was wrong.
  if (!voucher || !offer || voucher.holderId !== traveler.id || voucher.organism !== organismNumber)
    throw serviceError('NOT_FOUND', 'The traveller has no such offer.');
  // usesLeft is undefined for an unlimited offer, which therefore passes. A voucher with several
  // offers can be ACTIVE while this one is at 0.
  if (voucher.status !== 'ACTIVE' || offer.usesLeft === 0)
    throw serviceError('USED_UP', 'The offer has been used up.');
  return { voucher, offer };
}

/** Midnight by the railway's own clocks, an hour ahead of UTC. */
const withTime = (day: string) => `${day}T00:00:00+01:00`;

type Input = Use & {
  beginValidityDate: string;
  productCatelog: string;
  productConfiguration: string;
  tecSpatials?: { from: string; to: string } | null;
};

function zonesOf({ tecSpatials }: Input, { product }: VoucherOffer): Configuration['zones'] {
  // JSON.stringify leaves out an undefined value, so such a configuration has no zones at all.
  if (!product.needsStops) return undefined;
  // Without tecSpatials both are NaN, since that is what Number makes of undefined. The zeros
  // don't step in then; they are there for the types.
  const [from = 0, to = 0] = [tecSpatials?.from, tecSpatials?.to].map(Number);
  if (!isZone(from) || !isZone(to) || !areInReach(from, to))
    throw serviceError('BAD_USER_INPUT', 'The product needs two zones that lie beside each other.');
  return [from, to];
}

export const prices: Resolvers = {
  trivoQuote: ({ input }: { input?: Input | null }) => {
    if (!input) throw serviceError('BAD_USER_INPUT', 'The input is missing.');
    const { voucher, offer } = offerFor(input);
    const { product, configuration, catalogue } = offer;
    const day = input.beginValidityDate;
    checkDay(day);
    // Compared as text, so the app must send the configuration back character for character;
    // reordered keys would be refused.
    if (input.productConfiguration !== configuration || input.productCatelog !== catalogue)
      throw serviceError('BAD_USER_INPUT', "The configuration is not that offer's.");
    // Both ends of the voucher's period are valid, and without a lastDay there is no upper limit.
    if (day < today() || day < voucher.firstDay || (voucher.lastDay && day > voucher.lastDay))
      throw serviceError('WRONG_DAY', 'The offer does not hold on that day.');

    // Builds the terms for one travel class and signs them. The splits are part of the signature
    // but not of what is returned, so the caller must add the same ones to the quote.
    const priced = (travelClass: TravelClass, splits: SplitPrice[]) => {
      const terms: Configuration = {
        voucherCode: voucher.code,
        offerId: offer.id,
        travelClass,
        validityStartDate: withTime(day),
        validityEndDate: withTime(lastDayOf(product.lasts, day)),
        zones: zonesOf(input, offer),
      };
      // The configuration is turned into text once, and that same text is both signed and sent.
      // Writing it anew could change it and break the signature.
      const written = {
        productCatalogId: product.id,
        productType: product.type,
        productConfiguration: JSON.stringify(terms),
      };
      return { ...written, signature: sign(written, splits) };
    };
    const price = splitOf(product.cents, offer.share);
    // Without a first-class price this is falsy, and the spread below then adds neither
    // upgradeprice nor upgradeQuote. The upgrade needs a signature of its own, because its terms
    // say FIRST and its splits are two.
    const upgradeprice = product.firstClassCents && firstClassSplit(product.firstClassCents);
    return {
      ...priced(product.isOfPartner ? 'NONE' : 'SECOND', [price]),
      price,
      ...(upgradeprice && {
        upgradeprice,
        upgradeQuote: { ...priced('FIRST', [price, upgradeprice]), price, upgradeprice },
      }),
    };
  },
};
