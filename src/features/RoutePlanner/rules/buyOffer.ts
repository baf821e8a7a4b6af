import { translate } from '@/i18n/translate';
import { daysFrom, type Instant, readDate } from '@/utils/dates/date';
import { toUIDate } from '@/utils/dates/format';
import type { Trip } from '../records';
import { isInternationalTrip } from './international';
import { leavesStationAt, takesTrainTicket } from './legs';
import { getSaleStart } from './saleNotice';

export const showBuyButtonOnTripScreen = (trip: Trip) =>
  ({
    showButton: takesTrainTicket(trip),
    buttonType: isInternationalTrip(trip) ? 'international' : 'national',
  }) as const;

type BuyOffer = { text: string; isInternational: boolean; isDisabled: boolean };

/** Who sells a trip, and whether they do today; nobody without a train. A ticket holds for its whole day. */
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
    isDisabled: saleStart !== null || daysFrom(readDate(now), readDate(leavesStationAt(trip))) < 0,
  };
}
