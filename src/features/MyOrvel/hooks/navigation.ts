import { goTo } from '@/navigation/goTo';
import { MyOrvelRoutes, type UnregisteredRoute } from '@/navigation/routeNames';
import type { Params, RouterAction } from '@/navigation/router';
import type { ScreenNavigation } from '@/navigation/screenNavigation';

/** No navigator has such a route yet, so the router stays where it is. */
const goToUnregistered = (routeName: UnregisteredRoute) => (navigation: ScreenNavigation, params?: Params) =>
  void navigation.dispatch({ type: 'Navigation/NAVIGATE', routeName, params } satisfies RouterAction);

export const MyOrvelNavigationActions = {
  navigateToMyOrvelOverview: goTo(MyOrvelRoutes.MyOrvelOverview),
  navigateToMyOrvelPromotions: goTo(MyOrvelRoutes.MyOrvelPromotions),
  navigateToMyOrvelPromotionDetails: goTo(MyOrvelRoutes.MyOrvelPromotionDetails),
  navigateToMyOrvelSettings: goTo(MyOrvelRoutes.MyOrvelSettings),
  navigateToMyOrvelLanguage: goTo(MyOrvelRoutes.MyOrvelLanguage),
  navigateToMyOrvelAccessibility: goTo(MyOrvelRoutes.MyOrvelAccessibility),
  navigateToMyOrvelAnalytics: goTo(MyOrvelRoutes.MyOrvelAnalytics),
  navigateToMyOrvelNotifications: goTo(MyOrvelRoutes.MyOrvelNotifications),
  navigateToMyOrvelAbout: goTo(MyOrvelRoutes.MyOrvelAbout),
  navigateToMyOrvelAppInformation: goTo(MyOrvelRoutes.MyOrvelAppInformation),
  navigateToMyOrvelSupport: goTo(MyOrvelRoutes.MyOrvelSupport),
  navigateToMyOrvelContactUs: goTo(MyOrvelRoutes.MyOrvelContactUs),
  navigateToMyOrvelSignup: goTo(MyOrvelRoutes.MyOrvelSignup),
  navigateToMyOrvelAccount: goTo(MyOrvelRoutes.MyOrvelAccount),
  navigateToMyOrvelChangePassword: goTo(MyOrvelRoutes.MyOrvelChangePassword),
  navigateToMyOrvelResetPassword: goTo(MyOrvelRoutes.MyOrvelResetPassword),
  navigateToMyOrvelResendMail: goTo(MyOrvelRoutes.MyOrvelActivationMail),
  navigateToMyOrvelFavorites: goToUnregistered(MyOrvelRoutes.MyOrvelFavorites),
  navigateToMyOrvelTravelPreferences: goToUnregistered(MyOrvelRoutes.MyOrvelTravelPreferences),
  navigateBackwards: (navigation: ScreenNavigation) => navigation.goBack(),
  /** The app starts over, with nothing to go back to. */
  navigateToSplashScreen: (navigation: ScreenNavigation) => navigation.reset([{ routeName: 'SplashScreen' }]),
};
