import { runSaga } from 'redux-saga';
import { analyticsService } from '@/services/analytics/analyticsService';
import { monitoring } from '@/services/monitoring';
import { initAnalyticsUserSaga } from './analytics';

jest.mock('@/config/settings', () => ({}));
jest.mock('@/platform/device', () => ({ uniqueId: async () => 'device' }));
jest.mock('@/services/monitoring', () => ({ monitoring: { identifyUser: jest.fn() } }));
jest.mock('@/services/analytics/analyticsService', () => ({
  analyticsService: { setUserId: jest.fn(), setAttribute: jest.fn(), clearAttribute: jest.fn() },
}));
const service = jest.mocked(analyticsService);

const user = {
  id: 'account',
  firstname: 'An',
  lastname: 'Smit',
  email: 'an@mail.example',
  gender: 'MALE',
  birthdate: '1990-05-01',
};
const signedIn = {
  isAuthenticated: true,
  auth: { idToken: 'token' },
  user,
  isOptInAnalytics: true,
  isOptInPromo: true,
};
const signedOut = {
  isAuthenticated: false,
  auth: null,
  user: null,
  isOptInAnalytics: false,
  isOptInPromo: false,
};

async function setUpWith(profile: object) {
  const dispatched: unknown[] = [];
  const io = { getState: () => ({ profile }), dispatch: (action: unknown) => dispatched.push(action) };
  await runSaga(io, initAnalyticsUserSaga).toPromise();
  return {
    dispatched,
    attributes: Object.fromEntries(service.setAttribute.mock.calls),
    forgotten: new Set(service.clearAttribute.mock.calls.flat()),
  };
}

test('a signed-in traveller who agreed is known to both services', async () => {
  const { attributes } = await setUpWith(signedIn);
  expect(monitoring.identifyUser).toHaveBeenCalledWith('account');
  expect(service.setUserId).toHaveBeenCalledWith('device');
  expect(attributes).toEqual({
    first_name: 'An',
    last_name: 'Smit',
    email: 'an@mail.example',
    gender: 1,
    date_of_birth: '1990-05-01',
    promoAllowed: true,
  });
});

test.each([
  ['without consent', { ...signedIn, isOptInAnalytics: false }, 1],
  ['after signing out', signedOut, 0],
])('%s only the device is known', async (_, profile, timesIdentified) => {
  const { attributes, forgotten } = await setUpWith(profile);
  expect(monitoring.identifyUser).toHaveBeenCalledTimes(timesIdentified);
  expect(service.setUserId).toHaveBeenCalledWith('device');
  expect(attributes).toEqual({ promoAllowed: profile.isOptInPromo });
  expect(forgotten).toEqual(new Set(['first_name', 'last_name', 'email', 'gender', 'date_of_birth']));
});

test('a failure of the service is logged', async () => {
  service.setUserId.mockImplementationOnce(() => {
    throw new Error('not ready');
  });
  const { dispatched } = await setUpWith(signedOut);
  expect(dispatched).toMatchObject([
    {
      type: 'ORVEL/LOG_ORVEL_ERROR',
      payload: { name: 'ANALYTICS_INIT_USER', category: 'UNKNOWN', message: 'not ready', skipLogging: false },
    },
  ]);
});
