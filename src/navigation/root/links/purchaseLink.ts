import dayjs from 'dayjs';
import { openPurchaseLink } from '@/features/BuyTicket/state/actions';
import { navigate } from '@/navigation/actions';
import { RoutePlannerRoutes } from '@/navigation/routeNames';
import { type LinkQuery, parseLinkQuery } from './linkQuery';
import type { LinkHandler } from './linkRouter';

const isStation = (text: string) => /^\d{7}$/.test(text);
/** "20240229" is one, "20230229" is not. */
const isDay = (text: string) => /^\d{8}$/.test(text) && dayjs(text).format('YYYYMMDD') === text;

const forms: Record<string, (text: string) => boolean> = {
  departure: isStation,
  destination: isStation,
  date: isDay,
  returnDate: isDay,
  travelClass: (text) => /^(first|second)$/i.test(text),
  itinerary: (text) => /^(single|roundtrip)$/i.test(text),
};

/** Everything may be missing, but what is there must be right. */
export const isPurchaseLinkValid = (query: LinkQuery): boolean =>
  Object.entries(forms).every(([name, isRight]) => {
    const text = query[name];
    return text === undefined || isRight(text);
  });

/** The planner writes the ids of stations without leading zeros. A missing one is looked up as "NaN". */
const stationId = (text = '') => String(Number.parseInt(text, 10));

/** The instant at which a day begins here; without a text it is today. */
const startOfDay = (text?: string) => dayjs(text).startOf('day').valueOf();

/** Hands what a link says to the worker that starts the purchase. */
export const startPurchase: LinkHandler = ({ path }, { dispatch }) => {
  const query = parseLinkQuery(path);
  if (!isPurchaseLinkValid(query)) {
    dispatch(navigate(RoutePlannerRoutes.Home));
    return;
  }

  const { date, returnDate, travelClass = 'SECOND', itinerary = 'SINGLE', products } = query;
  dispatch(
    openPurchaseLink({
      departureExtId: stationId(query.departure),
      destinationExtId: stationId(query.destination),
      travelClass: travelClass.toUpperCase() === 'FIRST' ? 'FIRST' : 'SECOND',
      itinerary: returnDate || itinerary.toUpperCase() === 'ROUNDTRIP' ? 'ROUNDTRIP' : 'SINGLE',
      travelDate: startOfDay(date),
      returnDate: startOfDay(returnDate ?? date),
      rebuyProductIds: products ? products.split(',') : null,
    }),
  );
};
