import type { ParamsArgument, RouteName } from './routes';
import type { ScreenNavigation } from './screenNavigation';

/** An entry of a feature's table of moves: `navigateToTrip(navigation, params)`. */
export const goTo =
  <Name extends RouteName>(routeName: Name) =>
  (navigation: ScreenNavigation, ...params: ParamsArgument<Name>) =>
    navigation.navigate(routeName, ...params);
