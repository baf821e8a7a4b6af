import { logIn, openTab, pass } from '@catalogue/sessionKit';
import { alert } from '@/designSystem/overlays/alert';
import { analyticsService } from '@/services/analytics/analyticsService';
import {
  toggleUserAnalyticsPermission,
  toggleUserAnalyticsPermissionSuccess,
  toggleUserPromoPermission,
  toggleUserPromoPermissionSuccess,
} from '../state/profile/actions';

jest.mock('../api/profileApi');
jest.mock('@/designSystem/overlays/alert');

const analytics = (isOptInAnalytics: boolean, requestValidation = false) =>
  toggleUserAnalyticsPermission({ isOptInAnalytics, requestValidation });
const promo = (isOptInPromo: boolean, skipAnalyticsRequest = false) =>
  toggleUserPromoPermission({ isOptInPromo, skipAnalyticsRequest });

const [none, analyticsOnly, both] = [
  [false, false],
  [true, false],
  [true, true],
] as const;
const [cancel, agree, unasked] = [0, 1, undefined];

test.each([
  ['analytics is given', none, analytics(true, true), unasked, analyticsOnly],
  ['withdrawing analytics withdraws promotions', both, analytics(false), unasked, none],
  ['withdrawing analytics is confirmed', both, analytics(false, true), agree, none],
  ['withdrawing analytics is taken back', both, analytics(false, true), cancel, both],
  ['promotions are given beside analytics', analyticsOnly, promo(true), unasked, both],
  ['promotions bring analytics along', none, promo(true), agree, both],
  ['promotions without analytics are none', none, promo(true), cancel, none],
  ['so too when nobody is asked', none, promo(true, true), unasked, none],
  ['promotions alone are withdrawn', both, promo(false), unasked, analyticsOnly],
])('%s, and the analytics service knows at once', async (_, before, request, button, expected) => {
  const told = new Map<string, unknown>();
  jest
    .spyOn(analyticsService, 'setAttribute')
    .mockImplementation((name, value) => void told.set(name, value));
  jest.spyOn(analyticsService, 'clearAttribute').mockImplementation((name) => void told.delete(name));
  const tab = await logIn(await openTab());
  tab.dispatch(toggleUserPromoPermissionSuccess({ isOptInPromo: before[1] }));
  tab.dispatch(toggleUserAnalyticsPermissionSuccess({ isOptInAnalytics: before[0] }));
  await pass();

  tab.dispatch(request);
  expect(alert).toHaveBeenCalledTimes(button === unasked ? 0 : 1);
  if (button !== unasked) jest.mocked(alert).mock.lastCall?.[2]?.[button]?.onPress?.();
  await pass();
  expect([tab.profile().isOptInAnalytics, tab.profile().isOptInPromo]).toEqual(expected);
  expect([told.has('email'), told.get('promoAllowed')]).toEqual(expected);
});
