import { useCallback, useLayoutEffect, useMemo } from 'react';
import { PTO_CONSTANT } from '@/config/operator';
import { ErrorCategories } from '@/errors/codes';
import { resetBasket } from '@/features/BuyTicket/state/actions';
import { getTravelCards } from '@/features/MyOrvel/state/profile/selectors';
import { getReceivables } from '@/features/Purchases/state/purchases/selectors';
import {
  resetTecArrivals,
  resetTecProductProps,
  resetTecStations,
  setTecProductProps,
} from '@/features/Purchases/state/purchases/voucherActions';
import {
  getSelectedTecArrival,
  getSelectedTecDeparture,
} from '@/features/Purchases/state/purchases/voucherSelectors';
import type { TecStopType, TrivoOffer, TrivoVoucherRecord } from '@/features/Sales/records/vouchers';
import { useAppDispatch, useAppSelector } from '@/store/hooks';
import { createTrivoVoucherBasketItem } from '../rules/basketItem';
import { dayProblem } from '../rules/dayProblem';
import { getSelectedTrivoQuote, updateTrivoVoucherBasket, updateTrivoVoucherDetails } from '../state/actions';
import {
  getError,
  getSelectedTrivoQuoteSelector,
  getTrivoVoucherBasket,
  isFetchingVoucher,
} from '../state/selectors';
import { useTravelDay } from './useTravelDay';

type Use = {
  offer: TrivoOffer;
  /** The one that holds the offer. */
  voucher: TrivoVoucherRecord;
  /** One price is stored for all: only an open form asks for it. */
  isAsking: boolean;
  navigateToLocations: (end: TecStopType) => void;
};

/** One use of an offer: its day, for one of the partner's products its two stops, and the price of these. */
export function useVoucherUse({ offer, voucher, isAsking, navigateToLocations }: Use) {
  const dispatch = useAppDispatch();
  const needsStops = offer.product.id === PTO_CONSTANT.TECNEXT;
  const { days, day, setDay, hasCover } = useTravelDay(offer);

  const chosenDeparture = useAppSelector(getSelectedTecDeparture)?.departure;
  const chosenArrival = useAppSelector(getSelectedTecArrival)?.arrival;
  const departure = needsStops ? chosenDeparture : undefined;
  const arrival = needsStops ? chosenArrival : undefined;
  const isComplete = hasCover && (!needsStops || (departure !== undefined && arrival !== undefined));

  const form = useMemo(() => {
    const { beneficary, voucherCode, organismNumber, voucherOfferId } = voucher;
    return { offer, beneficary, voucherCode, organismNumber, voucherOfferId, selectedDate: day };
  }, [offer, voucher, day]);
  const askForPrice = useCallback(
    () => void dispatch(getSelectedTrivoQuote({ ...form, tecDeparture: departure, tecDestination: arrival })),
    [dispatch, form, departure, arrival],
  );
  // Before anything is drawn: the price that is held is that of another use.
  useLayoutEffect(() => {
    if (!isAsking) return;
    dispatch(updateTrivoVoucherDetails(voucher));
    if (isComplete) askForPrice();
  }, [dispatch, isAsking, isComplete, voucher, askForPrice]);

  const isPricing = useAppSelector(isFetchingVoucher);
  const storedQuote = useAppSelector(getSelectedTrivoQuoteSelector);
  const quote = isComplete && !isPricing ? storedQuote : null;
  const failure = useAppSelector(getError);
  const hasFailed = isComplete && !isPricing && !quote && failure !== null;
  // The service answers without a price when the offer does not hold on that day: it would do so again.
  const hasNoPrice = hasFailed && failure.category === ErrorCategories.NO_DATA_RETURN;

  const holdings = {
    hasCover,
    travelCards: useAppSelector(getTravelCards),
    receivables: useAppSelector(getReceivables),
    basket: useAppSelector(getTrivoVoucherBasket),
  };

  return {
    offer,
    needsStops,
    /** What keeps the offer from being used on that day. */
    problem:
      dayProblem(day, { offer, quote, departure, arrival }, holdings) ??
      (hasNoPrice ? 'voucher.claimVoucher.messages.noPrice' : undefined),
    days,
    day,
    setDay,
    departure,
    arrival,
    isComplete,
    isPricing: isComplete && isPricing,
    price: quote?.price,
    askAgain: hasFailed && !hasNoPrice ? askForPrice : undefined,
    addToBasket: () => {
      if (!quote) return;
      dispatch(resetBasket());
      const item = createTrivoVoucherBasketItem(quote, offer, voucher);
      dispatch(updateTrivoVoucherBasket({ ...item, departure, arrival }));
    },
    /** The panel goes, and comes back with both stops. The second is chosen to the first. */
    chooseStop: (end: TecStopType) => {
      dispatch(end === 'TEC_ARRIVAL' && departure ? resetTecArrivals() : resetTecStations());
      dispatch(setTecProductProps(form));
      navigateToLocations(end);
    },
    clearStop: (end: TecStopType) => {
      dispatch(resetTecProductProps());
      dispatch(end === 'TEC_ARRIVAL' ? resetTecArrivals() : resetTecStations());
    },
  };
}

export type VoucherUse = ReturnType<typeof useVoucherUse>;
