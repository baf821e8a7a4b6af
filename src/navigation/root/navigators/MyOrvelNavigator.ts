import { MyOrvelRoutes } from '@/navigation/routeNames';
import { stack } from '../definitions';
import { late } from '../lateScreen';
import { coming } from '../PlaceholderScreen';

export const MyOrvelNavigator = stack(MyOrvelRoutes.MyOrvelOverview, {
  [MyOrvelRoutes.MyOrvelOverview]: { screen: late('MyOrvelOverview') },
  [MyOrvelRoutes.MyOrvelPromotions]: { screen: late('MyOrvelPromotions') },
  [MyOrvelRoutes.MyOrvelPromotionDetails]: { screen: late('MyOrvelPromotionDetails') },
  [MyOrvelRoutes.MyOrvelSettings]: coming,
  [MyOrvelRoutes.MyOrvelLanguage]: coming,
  [MyOrvelRoutes.MyOrvelLocations]: coming,
  [MyOrvelRoutes.MyOrvelAccessibility]: coming,
  [MyOrvelRoutes.MyOrvelAnalytics]: coming,
  [MyOrvelRoutes.MyOrvelNotifications]: coming,
  [MyOrvelRoutes.MyOrvelContacts]: coming,
  [MyOrvelRoutes.MyOrvelAbout]: coming,
  [MyOrvelRoutes.MyOrvelContactUs]: coming,
  [MyOrvelRoutes.MyOrvelSupport]: coming,
  [MyOrvelRoutes.MyOrvelAppInformation]: coming,
  [MyOrvelRoutes.MyOrvelTravelSettings]: coming,
  [MyOrvelRoutes.MyOrvelSignup]: coming,
  [MyOrvelRoutes.MyOrvelAccount]: { screen: late('MyOrvelAccount') },
  [MyOrvelRoutes.MyOrvelActivationMail]: { screen: late('MyOrvelActivationMail') },
  [MyOrvelRoutes.MyOrvelResetPassword]: { screen: late('MyOrvelResetPassword') },
  [MyOrvelRoutes.MyOrvelChangePassword]: { screen: late('MyOrvelChangePassword') },
});
