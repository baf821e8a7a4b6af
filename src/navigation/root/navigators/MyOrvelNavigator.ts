import { MyOrvelRoutes } from '@/navigation/routeNames';
import { stack } from '../definitions';
import { late } from '../lateScreen';

export const MyOrvelNavigator = stack(MyOrvelRoutes.MyOrvelOverview, {
  [MyOrvelRoutes.MyOrvelOverview]: { screen: late('MyOrvelOverview') },
  [MyOrvelRoutes.MyOrvelPromotions]: { screen: late('MyOrvelPromotions') },
  [MyOrvelRoutes.MyOrvelPromotionDetails]: { screen: late('MyOrvelPromotionDetails') },
  [MyOrvelRoutes.MyOrvelSettings]: { screen: late('MyOrvelSettings') },
  [MyOrvelRoutes.MyOrvelLanguage]: { screen: late('MyOrvelLanguage') },
  [MyOrvelRoutes.MyOrvelLocations]: { screen: late('MyOrvelLocations') },
  [MyOrvelRoutes.MyOrvelAccessibility]: { screen: late('MyOrvelAccessibility') },
  [MyOrvelRoutes.MyOrvelAnalytics]: { screen: late('MyOrvelAnalytics') },
  [MyOrvelRoutes.MyOrvelNotifications]: { screen: late('MyOrvelNotifications') },
  [MyOrvelRoutes.MyOrvelContacts]: { screen: late('MyOrvelContacts') },
  [MyOrvelRoutes.MyOrvelAbout]: { screen: late('MyOrvelAbout') },
  [MyOrvelRoutes.MyOrvelContactUs]: { screen: late('MyOrvelContactUs') },
  [MyOrvelRoutes.MyOrvelSupport]: { screen: late('MyOrvelSupport') },
  [MyOrvelRoutes.MyOrvelAppInformation]: { screen: late('MyOrvelAppInformation') },
  [MyOrvelRoutes.MyOrvelTravelSettings]: { screen: late('MyOrvelTravelSettings') },
  [MyOrvelRoutes.MyOrvelSignup]: { screen: late('MyOrvelSignup') },
  [MyOrvelRoutes.MyOrvelAccount]: { screen: late('MyOrvelAccount') },
  [MyOrvelRoutes.MyOrvelActivationMail]: { screen: late('MyOrvelActivationMail') },
  [MyOrvelRoutes.MyOrvelResetPassword]: { screen: late('MyOrvelResetPassword') },
  [MyOrvelRoutes.MyOrvelChangePassword]: { screen: late('MyOrvelChangePassword') },
});
