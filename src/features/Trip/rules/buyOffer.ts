import { showBuyButtonOnTripScreen } from '@/features/BuyTicket/rules/buyButton';
import type { RoutePlannerParams, Trip } from '@/features/RoutePlanner/records';
import { firstLeg, lastLeg } from '@/features/RoutePlanner/rules/legs';
import { getSaleStart } from '@/features/RoutePlanner/rules/saleNotice';
import { translate } from '@/i18n/translate';
import { daysFrom, type Instant, readDate } from '@/utils/dates/date';
import { toUIDate } from '@/utils/dates/format';

type BuyOffer = { text: string; isInternational: boolean; isDisabled: boolean };

/** What the buy button says; none for a trip without a train. A ticket holds for its whole day. */
export function getBuyOffer(trip: Trip, now: Instant = Date.now()): BuyOffer | null {
  const { showButton, buttonType } = showBuyButtonOnTripScreen(trip);
  if (!showButton) return null;
  const isInternational = buttonType === 'international';
  const saleStart = getSaleStart(trip, now);
  const nationalText = saleStart
    ? translate('tickets.onSaleFrom', { date: toUIDate(saleStart, '/') })
    : translate('tickets.buyTrainTicket');
  return {
    text: isInternational ? translate('tickets.buyInternationalTrainTicket') : nationalText,
    isInternational,
    isDisabled: saleStart !== null || daysFrom(readDate(now), readDate(trip.startTime)) < 0,
  };
}

/** The search that finds this trip: a saved one has nothing to do with the traveller's last search. */
export const getSearchFor = (trip: Trip): RoutePlannerParams => ({
  departure: firstLeg(trip).departure,
  destination: lastLeg(trip).destination,
  date: trip.startTime,
  searchForArrival: false,
});
