import { AppVersionFreezeScreen } from '@/app/AppVersionFreezeScreen';
import { SplashScreen } from '@/app/SplashScreen';
import { Home } from '@/features/Home/screens/Home';
import { MyOrvelRoutes, PurchasesRoutes } from '@/navigation/routeNames';
import type { RouteName } from '@/navigation/routes';
import { type NamesIn, stack } from '../definitions';
import { late } from '../lateScreen';
import { AppModalNavigator } from './AppModalNavigator';
import { AppTabNavigator } from './AppTabNavigator';
import { NewPurchaseModalNavigator, NewPurchaseNavigator } from './NewPurchaseNavigator';
import { PurchasesModalNavigator } from './PurchasesRoot';
import { RoutePlannerModalNavigator } from './RoutePlannerNavigator';
import { VoucherModalNavigator } from './VoucherModalNavigator';

/** The route table: every route of the app stands here, or in a navigator named here. */
export const AppNavigator = stack('SplashScreen', {
  // The tabs are drawn beneath it, and no swipe may uncover them.
  SplashScreen: { screen: SplashScreen, gestures: false },
  // Never late: the server may no longer have the late script of an app that is too old.
  AppVersionFreezeScreen: { screen: AppVersionFreezeScreen, gestures: false },
  App: { navigator: AppTabNavigator, gestures: false, transition: 'fromRight', isDrawnAhead: true },
  NewVersionAvailable: { screen: Home, gestures: false },
  FullScreenModal: { screen: late('ModalScreen') },
  Login: { screen: late('Login') },
  [PurchasesRoutes.NewPurchase]: { navigator: NewPurchaseNavigator, gestures: false },
  ...NewPurchaseModalNavigator,
  ...VoucherModalNavigator,
  ...PurchasesModalNavigator,
  ...AppModalNavigator,
  ...RoutePlannerModalNavigator,
  ViewTicket: { screen: late('ViewTicket') },
  [MyOrvelRoutes.MyOrvelConfirmSuccess]: { screen: late('MyOrvelConfirmSuccess'), gestures: false },
  [MyOrvelRoutes.MyOrvelPassChangeSuccess]: { screen: late('MyOrvelPassChangeSuccess'), gestures: false },
  [MyOrvelRoutes.MyOrvelPassResetSuccess]: { screen: late('MyOrvelPassResetSuccess'), gestures: false },
  [MyOrvelRoutes.MyOrvelActivationEmailSuccess]: {
    screen: late('MyOrvelActivationEmailSuccess'),
    gestures: false,
  },
  [MyOrvelRoutes.MyOrvelInfoSaveSuccess]: { screen: late('MyOrvelInfoSaveSuccess'), gestures: false },
  [MyOrvelRoutes.MyOrvelThanksForSignUp]: { screen: late('MyOrvelThanksForSignUp'), gestures: false },
  TouchtableTutorial: { screen: late('TouchtableTutorial'), isTransparent: true },
});

type Registered<Name extends NamesIn<typeof AppNavigator>> = Name;
type Named<Name extends RouteName> = Name;

/** Compiles only while every route name has its place in the table, and every place its name in routeNames.ts. */
export type TableAndNamesAgree = [Registered<RouteName>, Named<NamesIn<typeof AppNavigator>>];
