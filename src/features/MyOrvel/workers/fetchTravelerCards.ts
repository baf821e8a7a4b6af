import { delay, put, select } from 'typed-redux-saga';
import { getTicketingRequestTimeout } from '@/config/settings';
import { ErrorTypes } from '@/errors/codes';
import { profileApi } from '../api/profileApi';
import {
  loadTravelerCardsFail,
  loadTravelerCardsStart,
  loadTravelerCardsSuccess,
} from '../state/profile/actions';
import { isAuthenticated } from '../state/profile/selectors';
import { askAsCustomer } from './askAsCustomer';

/** What the traveller is waiting for after a start or a login goes first. */
const PAUSE_MS = 3000;

/** Work in the background: when it fails, the cards that are held stay, and nobody is told. */
export function* fetchTravelerCards() {
  yield* delay(PAUSE_MS);
  // A visitor has nothing to load or to save, and asking for their token would be reported as a fault.
  if (!(yield* select(isAuthenticated))) return yield* put(loadTravelerCardsFail());
  yield* put(loadTravelerCardsStart());
  try {
    const result = yield* askAsCustomer(({ user, jwt }) => profileApi.getUserTravelerCards(user.id, jwt), {
      type: ErrorTypes.MYORVEL_GET_USER_ERROR,
      timeoutMs: getTicketingRequestTimeout(),
      showLoginNeededAlert: false,
    });
    yield* put(
      result?.success ? loadTravelerCardsSuccess(result.data.travelerCards) : loadTravelerCardsFail(),
    );
  } catch {
    yield* put(loadTravelerCardsFail());
  }
}
