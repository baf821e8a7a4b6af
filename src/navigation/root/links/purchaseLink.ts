import dayjs from 'dayjs';
import { getTicketingLocationsForRouteQuery } from '@/features/BuyTicket/api/locationsForRoute';
import { initTicketPurchase } from '@/features/BuyTicket/state/actions';
import { translate } from '@/i18n/translate';
import { navigate } from '@/navigation/actions';
import { RoutePlannerRoutes, TicketingRoutes } from '@/navigation/routeNames';
import { getSalesClient } from '@/services/graphql';
import { showToast } from '@/store/app/actions';
import { getCurrentLanguage } from '@/store/app/selectors';
import { debugLog } from '@/utils/debugLog';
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

/** Starts a purchase with everything that the link says already chosen. */
export const startPurchase: LinkHandler = async ({ path }, { dispatch, getState }) => {
  const query = parseLinkQuery(path);
  if (!isPurchaseLinkValid(query)) {
    dispatch(navigate(RoutePlannerRoutes.Home));
    return;
  }

  const ends = {
    language: getCurrentLanguage(getState()),
    departureExtId: stationId(query.departure),
    destinationExtId: stationId(query.destination),
  };
  const { data } = await getSalesClient()
    .query(getTicketingLocationsForRouteQuery, ends, { errorPolicy: 'all' })
    .catch((failure) => {
      debugLog.warn('The stations of a purchase link were not found.', failure);
      return { data: undefined };
    });
  if (!data) {
    dispatch(showToast({ text: translate('global.errors.undefined') }));
    return;
  }

  const { date, returnDate, travelClass = 'SECOND', itinerary = 'SINGLE', products } = query;
  dispatch(
    initTicketPurchase({
      travelClass: travelClass.toUpperCase(),
      itinerary: returnDate ? 'ROUNDTRIP' : itinerary.toUpperCase(),
      departure: data.departureLocation,
      destination: data.destinationLocation,
      travelDate: startOfDay(date),
      returnDate: startOfDay(returnDate ?? date),
    }),
  );
  const rebuyProductIds = products ? products.split(',') : null;
  dispatch(navigate(TicketingRoutes.ProductSelection, { rebuyProductIds }));
};
