import type { ScreenNavigation } from '@/navigation/screenNavigation';
import { closeConfirmation } from './closeSuccess';
import type { LoginPage } from './useLoginPage';

it.each<[string | undefined, LoginPage | undefined, string]>([
  ['SplashScreen', 'AccountLogin', 'Home'],
  ['Trip', 'AccountLogin', 'AccountLogin'],
  ['MyOrvelOverview', 'VoucherLogin', 'VoucherLogin'],
  ['MyOrvelThanksForSignUp', undefined, 'MyOrvelOverview'],
  ['Trip', undefined, 'one back'],
  [undefined, 'AccountLogin', 'MyOrvelOverview'],
])('a confirmation whose link came on %s, while %s waits, closes to %s', (arrivedOn, loginPage, expected) => {
  const moves: string[] = [];
  const navigation = { navigate: (name: string) => moves.push(name), pop: () => moves.push('one back') };
  closeConfirmation(navigation as unknown as ScreenNavigation, { arrivedOn, loginPage });
  expect(moves).toEqual([expected]);
});
