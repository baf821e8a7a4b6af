import { PTO_CONSTANT } from '@/config/operator';
import { getSalesChannel } from '@/config/settings';
import type { User } from '@/features/MyOrvel/records';
import type { TrivoQuoteInput, TrivoQuoteRequest } from '@/features/Sales/records/vouchers';
import { travelerInputOf } from './travelerInput';

/** The zones of the two stops. It fails while one is missing: the service would price something else. */
function spatialsOf({ tecDeparture, tecDestination }: TrivoQuoteRequest) {
  const [from, to] = [tecDeparture?.zone, tecDestination?.zone];
  if (from === undefined || to === undefined) throw new Error('The offer needs two stops');
  return { from: `${from}`, to: `${to}` };
}

type Asked = { payload: TrivoQuoteRequest; user: User | null };

/** What the sales service takes to price an offer for a day. */
export function selectedTrivoQuoteInput({ payload, user }: Asked): TrivoQuoteInput {
  const { offer, selectedDate, voucherCode } = payload;
  return {
    beginValidityDate: selectedDate,
    offerId: offer.offerId,
    organismNumber: offer.organismNumber,
    productCatelog: offer.productCatelog,
    productConfiguration: offer.productConfiguration,
    salesChannel: getSalesChannel(),
    traveler: travelerInputOf(user),
    voucherCode,
    ...(offer.product.id === PTO_CONSTANT.TECNEXT && { tecSpatials: spatialsOf(payload) }),
  };
}
