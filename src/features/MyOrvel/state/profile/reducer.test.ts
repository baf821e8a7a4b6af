import { idTokenWith } from '@catalogue/examples/idTokens';
import type { UnknownAction } from '@reduxjs/toolkit';
import { formatUserFromJWT } from '../../rules/token';
import {
  loadTravelerCardsSuccess,
  loginFailure,
  loginSuccess,
  signUpPending,
  toggleUserAnalyticsPermission,
  updateUserSuccess,
} from './actions';
import { initialState, profileReducer } from './reducer';

function loginOf(id: string) {
  const idToken = idTokenWith({ b_clientId: id });
  const { user, loginToken } = formatUserFromJWT(idToken);
  if (!user) throw new Error('The example names nobody');
  return loginSuccess({ user, loginToken, auth: { idToken }, timestamp: 1 });
}

const cards = [{ cardNumber: '1' }];
const consent = toggleUserAnalyticsPermission({ isOptInAnalytics: true });
const after = (action: UnknownAction) =>
  [consent, loginOf('ada'), loadTravelerCardsSuccess(cards), action].reduce(profileReducer, initialState);

test.each([
  ['a refresh keeps cards and consent', loginOf('ada'), { travelerCards: { cards }, isOptInAnalytics: true }],
  [
    'another traveller gets neither',
    loginOf('bo'),
    { travelerCards: { cards: [] }, isOptInAnalytics: false },
  ],
  ['a sign-up leaves the traveller signed in', signUpPending(), { isAuthenticated: true, isLoading: true }],
  [
    'a failed login leaves no token',
    loginFailure('no'),
    { isAuthenticated: false, auth: null, loginToken: null, user: { id: 'ada' } },
  ],
  [
    'an update changes language and consent alone',
    updateUserSuccess({ email: 'other@mail.example', language: 'GERMAN', isPromoAllowed: true }),
    { user: { email: 'ada@mail.example', language: 'GERMAN', isPromoAllowed: true } },
  ],
])('%s', (_, action, expected) => {
  expect(after(action)).toMatchObject(expected);
});
