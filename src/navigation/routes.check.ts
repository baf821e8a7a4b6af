import { leg, station } from '@catalogue/examples/trips';
import { navigate, push, reset } from './actions';
import type { RouteNavigation } from './screenNavigation';

/** Never called: the compiler runs this test, and fails at a marked line that compiles. */
export function wrongMoves(navigation: RouteNavigation<'Journey'>, either: 'Home' | 'Journey') {
  const journey = leg('1', station('Quelmar'), station('Zevrany'));
  return [
    navigate('Journey', { journey }),
    // @ts-expect-error a misspelt route
    navigate('Chekout'),
    // @ts-expect-error a name that no navigator registers
    push('VoucherClaim'),
    // @ts-expect-error a train's run without its leg
    navigation.navigate('Journey'),
    // @ts-expect-error a train's run without its leg, where the route is one of two
    navigate(either),
    // @ts-expect-error a misspelt parameter
    navigation.push('RoutePlanner', { lodData: true }),
    // @ts-expect-error a parameter for a screen that takes none
    navigate('Home', { journey }),
    // @ts-expect-error a train's run without its leg, in a reset
    reset([{ routeName: 'App' }, { routeName: 'Journey' }]),
    // @ts-expect-error a parameter of another screen
    navigation.getParam('loadData'),
  ];
}
