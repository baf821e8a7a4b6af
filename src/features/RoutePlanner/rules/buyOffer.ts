import { showBuyButtonOnTripScreen } from '@/features/BuyTicket/rules/buyButton';
import { translate } from '@/i18n/translate';
import { daysFrom, type Instant, readDate } from '@/utils/dates/date';
import { toUIDate } from '@/utils/dates/format';
import type { Trip } from '../records';
import { leavesStationAt } from './legs';
import { getSaleStart } from './saleNotice';

type BuyOffer = { text: string; isInternational: boolean; isDisabled: boolean };

/** What a trip's button and its row's swipe offer; nothing without a train. A ticket holds for its whole day. */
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
