/*
 * Answers which products can be bought for a journey, and at what price. The resolver narrows the
 * product list to what the question asks for, seeks an offer for each product in three classes,
 * and writes those that exist. The explorer week alone is passed through a step that can fail or
 * wait, as the situation says, while the other quotes are plain values in the same list.
 */
import { setTimeout as pause } from 'node:timers/promises';
import { type Resolvers, serviceError } from '../graphql';
import { situations } from '../situations';
import { ageOn, checkDay } from './days';
import { travelOffer } from './fares';
import { writeQuote } from './offer';
import type { Language, Product } from './product';
import { explorerWeek, travelProducts } from './products';

type Question = {
  language: Language;
  departureStationId?: string | null;
  destinationStationId?: string | null;
  travelDate: string;
  returnDate?: string | null;
  birthDateUser?: string | null;
  lastPurchasesUser?: (string | null)[] | null;
  productTypes?: string[] | null;
  selection?: boolean | null;
};

/**
 * Undefined when no purchases were sent, which counts as not bought.
 */
const wasBought = ({ id }: Product, { lastPurchasesUser }: Question) => lastPurchasesUser?.includes(id);

function suitsAge({ ageRange }: Product, { birthDateUser, travelDate }: Question) {
  // A product for all ages gains nothing from a birthday, and without a birthday no age is
  // assumed.
  if (!ageRange || !birthDateUser) return false;
  // The age on the day of travel decides, not today's: born on 2001-04-10, one is still 29 on
  // 2031-04-09.
  const age = ageOn(travelDate, birthDateUser);
  // Without an upper limit the age is compared with itself, which holds.
  return age >= (ageRange.min ?? 0) && age <= (ageRange.max ?? age);
}

/**
 * Leaving out the types allows them all, while an empty list of types allows none. A selection
 * keeps what everybody gets, what suits the age and what was bought before.
 */
const isAskedFor = (product: Product, question: Question) =>
  (question.productTypes?.includes(product.type) ?? true) &&
  (!question.selection || product.isSelected || suitsAge(product, question) || wasBought(product, question));

/** One product can hold up the whole list, or leave a gap in it with an error beside it. */
async function asItAnswers<Quote>(quote: Quote) {
  if (situations.fullProductList === 'oneFailing')
    throw serviceError('PRICING_FAILED', 'This product is set to fail.');
  // The timer is unreferenced, so a pending wait doesn't keep the process running.
  if (situations.fullProductList === 'oneLate')
    await pause(situations.slowSeconds * 1000, undefined, { ref: false });
  return quote;
}

function quotesOf(product: Product, question: Question) {
  const { language, travelDate, returnDate } = question;
  const [departureId, destinationId] = [question.departureStationId, question.destinationStationId];
  return (['SECOND', 'FIRST', 'CLASS_UPGRADE'] as const).flatMap((travelClass) => {
    const offer = travelOffer({
      productId: product.id,
      travelClass,
      travelDate,
      returnDate,
      departureId,
      destinationId,
    });
    // A class without an offer adds nothing, so a product may give from zero to three quotes.
    return offer ? writeQuote(offer, language, wasBought(product, question) ? ['BOUGHT_BEFORE'] : []) : [];
  });
}

export const quotes: Resolvers = {
  quotes: (question: Question) => {
    // Checked before the filter, so a birthday is looked at even if no product on the list depends
    // on age.
    if (question.birthDateUser != null) checkDay(question.birthDateUser);
    return travelProducts
      .filter((product) => isAskedFor(product, question))
      .flatMap((product) =>
        quotesOf(product, question).map((quote) => (product === explorerWeek ? asItAnswers(quote) : quote)),
      );
  },
};
