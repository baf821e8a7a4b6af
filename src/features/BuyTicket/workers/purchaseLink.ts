import { isAnyOf } from '@reduxjs/toolkit';
import { call, put, race, select, take } from 'typed-redux-saga';
import { getTicketingRequestTimeout } from '@/config/settings';
import { logOrvelError } from '@/errors/actions';
import { ErrorTypes } from '@/errors/codes';
import { toOrvelError } from '@/errors/toOrvelError';
import { canBuyTickets } from '@/features/MyOrvel/state/profile/selectors';
import { handleDisabledTicketingBuyButtonHandler } from '@/features/RoutePlanner/effects/comingSoon';
import { getLocationsForRoute } from '@/features/Sales/api/locationsForRoute';
import { translate } from '@/i18n/translate';
import { navigate } from '@/navigation/actions';
import { TicketingRoutes } from '@/navigation/routeNames';
import { showToast } from '@/store/app/actions';
import { getCurrentLanguage } from '@/store/app/selectors';
import { inTime } from '@/store/inTime';
import { checkout, initTicketPurchase, type openPurchaseLink, startsAnew } from '../state/actions';

const type = ErrorTypes.RP_SEARCH_LOCATION_ERROR;

const buysSomethingElse = isAnyOf(startsAnew, checkout);

function* findStations(departureExtId: string, destinationExtId: string) {
  const language = yield* select(getCurrentLanguage);
  return yield* inTime(() => getLocationsForRoute({ language, departureExtId, destinationExtId }), {
    type,
    timeoutMs: getTicketingRequestTimeout(),
  });
}

/**
 * Looks up the stations of a link, and starts a purchase with everything that it says already chosen. If they come
 * late, they don't replace what the traveller has begun to buy meanwhile.
 */
export function* openPurchaseLinkSaga({ payload }: ReturnType<typeof openPurchaseLink>) {
  if (!(yield* select(canBuyTickets))) return handleDisabledTicketingBuyButtonHandler();
  const { departureExtId, destinationExtId, rebuyProductIds, ...choices } = payload;
  try {
    const { ends } = yield* race({
      ends: call(findStations, departureExtId, destinationExtId),
      hasTurnedAway: take(buysSomethingElse),
    });
    if (!ends) return;
    yield* put(initTicketPurchase({ ...choices, ...ends }));
    // That screen may be open, with what was bought again there.
    yield* put(navigate(TicketingRoutes.ProductSelection, { rebuyProductIds, rebuyProduct: undefined }));
  } catch (failure) {
    yield* put(showToast({ text: translate('global.errors.undefined') }));
    yield* put(logOrvelError(toOrvelError(failure, type)));
  }
}
