import type { ScreenNavigation } from '@/navigation/screenNavigation';
import { closeConfirmation } from './closeSuccess';

it.each([
  ['SplashScreen', true, 'Home'],
  ['Trip', true, 'AccountLogin'],
  ['MyOrvelOverview', true, 'AccountLogin'],
  ['MyOrvelThanksForSignUp', false, 'MyOrvelOverview'],
  ['Trip', false, 'one back'],
  [undefined, true, 'MyOrvelOverview'],
])(
  'a confirmation whose link came on %s, purchasing %s, closes to %s',
  (arrivedOn, isPurchasing, expected) => {
    const moves: string[] = [];
    const navigation = { navigate: (name: string) => moves.push(name), pop: () => moves.push('one back') };
    closeConfirmation(navigation as unknown as ScreenNavigation, { arrivedOn, isPurchasing });
    expect(moves).toEqual([expected]);
  },
);
