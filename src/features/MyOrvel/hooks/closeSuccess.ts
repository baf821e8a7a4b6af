import { NewPurchaseNavigationActions } from '@/features/BuyTicket/hooks/navigation';
import { RoutePlannerNavigationActions } from '@/features/RoutePlanner/hooks/navigation';
import type { ScreenNavigation } from '@/navigation/screenNavigation';
import { isAccountRoute } from '../rules/afterLogin';
import { MyOrvelNavigationActions } from './navigation';

/** Leaves a success screen: for the login of the purchase that is under way, else for the account tab. */
export function handleSuccessModalClose(navigation: ScreenNavigation, { isPurchasing = false } = {}): void {
  if (isPurchasing) NewPurchaseNavigationActions.navigateToAccountLogin(navigation);
  else MyOrvelNavigationActions.navigateToMyOrvelOverview(navigation);
}

/** Leaves the confirmation of an account. `arrivedOn` is the route that was open when its link came, if one did. */
export function closeConfirmation(
  navigation: ScreenNavigation,
  { arrivedOn, isPurchasing }: { arrivedOn?: string; isPurchasing: boolean },
): void {
  if (!arrivedOn) handleSuccessModalClose(navigation);
  else if (arrivedOn === 'SplashScreen') RoutePlannerNavigationActions.navigateToHome(navigation);
  else if (isPurchasing || isAccountRoute(arrivedOn)) handleSuccessModalClose(navigation, { isPurchasing });
  else navigation.pop();
}
