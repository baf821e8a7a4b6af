import { RoutePlannerRoutes } from '@/navigation/routeNames';
import type { ScreenNavigation } from '@/navigation/screenNavigation';
import { isAccountRoute } from '../rules/afterLogin';
import { MyOrvelNavigationActions } from './navigation';
import type { LoginPage } from './useLoginPage';

/** Leaves a success screen: for the login that something waits for, else for the account tab. */
export function handleSuccessModalClose(navigation: ScreenNavigation, loginPage?: LoginPage): void {
  if (loginPage) navigation.navigate(loginPage);
  else MyOrvelNavigationActions.navigateToMyOrvelOverview(navigation);
}

/** Leaves the confirmation of an account. `arrivedOn` is the route that was open when its link came, if one did. */
export function closeConfirmation(
  navigation: ScreenNavigation,
  { arrivedOn, loginPage }: { arrivedOn?: string; loginPage?: LoginPage },
): void {
  if (!arrivedOn) handleSuccessModalClose(navigation);
  else if (arrivedOn === 'SplashScreen') navigation.navigate(RoutePlannerRoutes.Home);
  else if (loginPage || isAccountRoute(arrivedOn)) handleSuccessModalClose(navigation, loginPage);
  else navigation.pop();
}
