/*
 * Shows what a voucher can be exchanged for and turns it into an order that costs the traveller
 * nothing. Both resolvers go through find, which refuses unknown and used codes, and build their
 * offers with offerOf. Redeeming puts the code into a set that find looks at, so a code works once
 * until resetExchanges. Nothing is reserved by looking a voucher up.
 */
import { LostAnswer, type Resolvers, serviceError } from '../graphql';
import { stations } from '../network/stations';
import { travellers } from '../profile/travellers';
import { customerOf } from '../sales/customer';
import { stockExamples } from '../sales/examples';
import { travelOffer } from '../sales/fares';
import { money, type Offer, writeOffer } from '../sales/offer';
import { dayFromToday, openOrder, today } from '../sales/orderBook';
import { badInput, issue } from '../sales/orderItems';
import { writeOrder } from '../sales/writeOrder';
import { situations } from '../situations';
import { exchangeCodes } from './codes';
import { refusalTexts } from './texts/refusals';

type Holder = { firstname: string; lastname: string };

type Voucher = {
  type: 'EXCHANGE' | 'REDUCTION';
  productIds: string[];
  /** Whom it was issued to. The service gives it to nobody else. Without names it is for whoever has its code. */
  holders: Holder[];
  isUsed?: boolean;
};

/**
 * Takes the two names out of a fuller traveller, so that nothing else about the person goes out
 * with the holders.
 */
const nameOf = ({ firstname, lastname }: Holder): Holder => ({ firstname, lastname });

const ride: Voucher = { type: 'EXCHANGE', productIds: ['000'], holders: [nameOf(travellers.withVouchers)] };

const somebody = { firstname: 'Orsina', lastname: 'Veldamar' };

/**
 * Most entries are the plain ride voucher with one thing changed. The code called unknown is left
 * out on purpose of the table, so that find refuses it.
 */
const vouchers: Record<string, Voucher> = {
  [exchangeCodes.ticket]: ride,
  [exchangeCodes.passForTwelveRides]: { ...ride, productIds: ['DP1'] },
  [exchangeCodes.issuedToSomebody]: { ...ride, holders: [somebody] },
  [exchangeCodes.issuedToNobody]: { ...ride, holders: [{ firstname: '', lastname: '' }] },
  [exchangeCodes.withoutHolder]: { ...ride, holders: [] },
  [exchangeCodes.forTwoPeople]: { ...ride, holders: [...ride.holders, somebody] },
  [exchangeCodes.forTwoThings]: { ...ride, productIds: ['000', 'DP1'] },
  [exchangeCodes.alreadyUsed]: { ...ride, isUsed: true },
  [exchangeCodes.ofAnotherKind]: { ...ride, type: 'REDUCTION' },
};

const used = new Set<string>();

export const resetExchanges = () => used.clear();

/**
 * The message is in English; the texts in all their languages travel along in extraDetails.
 */
const refusal = (code: keyof typeof refusalTexts) =>
  serviceError(code, refusalTexts[code].en, { extraDetails: refusalTexts[code] });

function find(code: string) {
  const voucher = vouchers[code];
  // The Record type promises a voucher for any text, but a code that isn't in the table gives
  // undefined.
  if (!voucher) throw refusal('UNKNOWN_VOUCHER');
  // Two sources: isUsed is fixed in the table and survives resetExchanges, while the set holds
  // what was redeemed since.
  if (voucher.isUsed || used.has(code)) throw refusal('USED_VOUCHER');
  return { ...voucher, code };
}

/**
 * Offers are asked for with station codes that lack their first two characters.
 */
const [departureId, destinationId] = [stations.Quelmar, stations.Zevrany].map(({ code }) => code.slice(2));
const ticketLasts = 30;

/** All of it is paid for. A ticket holds for one ride on any day of a month. */
function offerOf(productId: string): Offer {
  const wish = { productId, travelClass: 'SECOND', travelDate: today(), departureId, destinationId } as const;
  const offer = travelOffer(wish);
  if (!offer) throw new Error(`Product "${productId}" is not sold like that`);
  // A product with a duration of its own keeps the last day that the fare gave it; any other gets
  // 30 days from today.
  const lastDay = offer.product.lasts ? offer.lastDay : dayFromToday(ticketLasts);
  // The price moves from cents to covered: 1500 to pay becomes 0 to pay and 1500 covered. The
  // overrides must come after the spread.
  return { ...offer, cents: 0, covered: offer.cents, lastDay };
}

type Input = Holder & { voucherCode: string; customerId: string; birthdate: string };

export const exchange: Resolvers = {
  voucher: ({ voucherCode }: { voucherCode: string }) => {
    const voucher = find(voucherCode);
    return {
      id: voucher.code,
      type: voucher.type,
      holders: voucher.holders,
      offers: voucher.productIds.map(offerOf).map((offer) => {
        // The offer's own cents are 0 by now, so the price shown has to come from covered.
        const price = money(offer.covered ?? 0);
        return { ...writeOffer(offer), price, priceCovered: price };
      }),
      organism: { id: '3100441', name: 'Festival of the Three Bridges' },
    };
  },
  redeemExchangeVoucher: ({ input }: { input: Input }, request) => {
    const customer = customerOf(request, input.customerId);
    stockExamples(customer);
    const voucher = find(input.voucherCode);
    const { code, productIds, holders } = voucher;
    // The first holder decides. With no holders, or one without a last name, the comparison below
    // is skipped and anybody with a name can redeem; otherwise both names must match to the
    // letter.
    const [holder] = holders;
    // find lets a REDUCTION through, so it can be looked up but gets no further than this.
    if (voucher.type !== 'EXCHANGE') throw badInput("This voucher can't be exchanged.");
    if (!input.firstname || !input.lastname) throw badInput('The traveller has no name.');
    if (holder?.lastname && (input.firstname !== holder.firstname || input.lastname !== holder.lastname))
      throw badInput('The voucher is for somebody else.');
    if (situations.redemption === 'refused')
      throw serviceError('REFUSED', 'Exchanging is set to be refused.');
    // Comes after all the refusals above, so that a refused attempt doesn't use up the voucher.
    used.add(code);
    const traveler = { firstname: input.firstname, lastname: input.lastname, birthdate: input.birthdate };
    const order = openOrder(
      customer,
      productIds.map((id) => issue(offerOf(id), traveler)),
      0,
    );
    // By now the code is used and the order open. Trying again after a LostAnswer therefore meets
    // USED_VOUCHER.
    if (situations.redemption === 'answerLost') throw new LostAnswer();
    return writeOrder(order);
  },
};
