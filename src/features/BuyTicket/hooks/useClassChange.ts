/*
 * Works out what the current basket would cost in the other travel class and offers the switch.
 * One hook builds the offer for tickets and another for vouchers, both in the same shape, with the
 * action that stores the changed basket already made. The exported hook takes the ticket offer
 * first, falls back on the voucher offer, and wraps the chosen one in two functions for the
 * screen.
 */
import type { Action } from '@reduxjs/toolkit';
import { useMemo } from 'react';
import type { BasketClassChange } from '@/features/Sales/records/products';
import {
  getTrivoBasketAfterUpdate,
  totalOfTrivoBasket,
  upgradeTrivoBasket,
} from '@/features/Trivo/rules/classChange';
import { upgradeTrivoVoucherBakset } from '@/features/Trivo/state/actions';
import { eventTracking } from '@/services/analytics/analytics';
import { Events } from '@/services/analytics/events';
import { HapticEvents, triggerHaptic } from '@/services/haptics';
import { useAppDispatch, useAppSelector } from '@/store/hooks';
import { getBasketAfterUpdate } from '../rules/basket';
import { setBasket, setTicketTravelClass } from '../state/actions';
import { getCurrencyType, getFilteredTrivoVoucherBasket, getItemsOnOffer } from '../state/basketSelectors';
import { getQuotes, getTicketsClass } from '../state/selectors';

type Offer = Pick<BasketClassChange, 'changeOption' | 'priceDifference'> & {
  /** Puts the changed basket in place of the one that there is. */
  take: Action;
};

function useTicketOffer(): Offer | null {
  const quotes = useAppSelector(getQuotes);
  const basket = useAppSelector(getItemsOnOffer);
  const travelClass = useAppSelector(getTicketsClass);
  return useMemo(() => {
    const change = getBasketAfterUpdate(quotes, basket, travelClass);
    // An empty basket still yields a change, with a difference of 0 and no items, so the length
    // has to be checked as well.
    return change?.basket.length ? { ...change, take: setBasket(change.basket) } : null;
  }, [quotes, basket, travelClass]);
}

/** Only where some use exists in both classes. */
function useVoucherOffer(): Offer | null {
  const basket = useAppSelector(getFilteredTrivoVoucherBasket);
  return useMemo(() => {
    const changeOption = getTrivoBasketAfterUpdate(basket)?.changeOption;
    if (!changeOption || !basket.some(({ quote }) => quote.upgradeQuote)) return null;
    const changed = upgradeTrivoBasket(basket, changeOption);
    // The difference has no sign: from 1000 to 1500 and from 1500 to 1000 both give 500. The
    // direction is told by changeOption alone.
    return {
      changeOption,
      priceDifference: Math.abs(totalOfTrivoBasket(changed) - totalOfTrivoBasket(basket)),
      take: upgradeTrivoVoucherBakset(changed),
    };
  }, [basket]);
}

/** The basket in the other class, and the way to take it. Null where there is no such offer. */
export function useClassChange() {
  const dispatch = useAppDispatch();
  const currency = useAppSelector(getCurrencyType);
  // Both hooks run on every render, whichever offer wins, because React needs the same hooks in
  // the same order. For the same reason the early return comes after them.
  const [ofTickets, ofVouchers] = [useTicketOffer(), useVoucherOffer()];
  const offer = ofTickets ?? ofVouchers;
  if (!offer) return null;

  const applyClassChange = () => {
    dispatch(setTicketTravelClass(offer.changeOption === 'DOWNGRADE' ? 'SECOND' : 'FIRST'));
    dispatch(offer.take);
    triggerHaptic(HapticEvents.SALES_UPGRADE_BASKET);
  };

  return {
    changeOption: offer.changeOption,
    priceDifference: { amount: offer.priceDifference, currency },
    // This and downgrade apply the same offer and differ only in the event they report, so the
    // caller must pick the one that fits changeOption.
    upgrade: () => {
      applyClassChange();
      eventTracking(Events.UpgradeClass);
    },
    downgrade: () => {
      applyClassChange();
      eventTracking(Events.DowngradeClass);
    },
  };
}
