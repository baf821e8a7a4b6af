import type { ComponentType } from 'react';
import { SplashScreen } from '@/app/SplashScreen';
import { buildFavoriteTrips, isStationsEnabled, isTicketingEnabled } from '@/config/settings';
import { PlaceholderScreen } from './PlaceholderScreen';
import {
  MyOrvelRoutes,
  PermissionsRoutes,
  PurchasesRoutes,
  RoutePlannerRoutes,
  StationsRoutes,
  TabRoutes,
  TicketingRoutes,
  TravelAlertsRoutes,
  VoucherRoutes,
} from './routeNames';
import { createRouter } from './router';
import type { ScreenProps } from './screenNavigation';

type Screen = ComponentType<ScreenProps>;

export type RouteOptions = {
  /** The swipe back is switched off. */
  gestures?: false;
  transition?: 'fromRight' | 'fromCentre' | 'fade';
  /** What lies below stays visible, dimmed by the route's own background. */
  isTransparent?: true;
};

export type RouteDefinition = RouteOptions & {
  screen?: Screen;
  /** A screen whose code comes when it is first opened. */
  load?: () => Promise<Screen>;
  navigator?: NavigatorDefinition;
};

export type NavigatorDefinition = {
  kind: 'stack' | 'tabs';
  initialRoute: string;
  routes: Readonly<Record<string, RouteDefinition>>;
};

const stack = (initialRoute: string, routes: NavigatorDefinition['routes']): RouteDefinition => ({
  navigator: { kind: 'stack', initialRoute, routes },
});

/** A route whose feature is still to come: it shows its name. */
const coming: RouteDefinition = { screen: PlaceholderScreen };
const comingWithoutGestures: RouteDefinition = { ...coming, gestures: false };

const journeys = stack(RoutePlannerRoutes.Home, {
  [RoutePlannerRoutes.Home]: { load: () => import('@/features/Home/screens/Home').then(({ Home }) => Home) },
  [RoutePlannerRoutes.RoutePlanner]: coming,
  [RoutePlannerRoutes.Trip]: coming,
  [RoutePlannerRoutes.Journey]: coming,
  [RoutePlannerRoutes.LocationSearch]: coming,
  [RoutePlannerRoutes.SetFavoriteLocation]: coming,
});

const favourites = stack(TravelAlertsRoutes.TravelAlertsOverview, {
  [TravelAlertsRoutes.TravelAlertsOverview]: coming,
  [TravelAlertsRoutes.TravelAlertTrip]: coming,
  [TravelAlertsRoutes.TravelAlertJourney]: coming,
});

const stations = stack('Stations', {
  Stations: coming,
  [StationsRoutes.StationsSearchResult]: coming,
  StationJourneyScreen: coming,
});

const purchases = stack(PurchasesRoutes.PurchasesOverView, {
  [PurchasesRoutes.PurchasesOverView]: coming,
  [PurchasesRoutes.ExchangeVoucher]: coming,
});

const myOrvel = stack(MyOrvelRoutes.MyOrvelOverview, {
  [MyOrvelRoutes.MyOrvelOverview]: coming,
  [MyOrvelRoutes.MyOrvelPromotions]: coming,
  [MyOrvelRoutes.MyOrvelPromotionDetails]: coming,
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
  [MyOrvelRoutes.MyOrvelAccount]: coming,
  [MyOrvelRoutes.MyOrvelActivationMail]: coming,
  [MyOrvelRoutes.MyOrvelResetPassword]: coming,
  [MyOrvelRoutes.MyOrvelChangePassword]: coming,
});

/** Which tabs exist is decided once a run, when they are first asked for. */
let tabRoutes: NavigatorDefinition['routes'] | undefined;
const getTabRoutes = () => {
  tabRoutes ??= {
    [TabRoutes.Journeys]: journeys,
    ...(buildFavoriteTrips() && { [TabRoutes.Favourites]: favourites }),
    ...(isStationsEnabled() && { [TabRoutes.Stations]: stations }),
    ...(isTicketingEnabled() && { [TabRoutes.Purchases]: purchases }),
    [TabRoutes.MyORVEL]: myOrvel,
  };
  return tabRoutes;
};

const newPurchase = stack(TicketingRoutes.ProductSelection, {
  [TicketingRoutes.ProductSelection]: coming,
  [TicketingRoutes.Checkout]: comingWithoutGestures,
  [TicketingRoutes.AccountLogin]: coming,
  [TicketingRoutes.AccountSignupConfirmation]: coming,
  [TicketingRoutes.SavedPaymentMethods]: coming,
  [TicketingRoutes.NewPaymentMethod]: coming,
  [TicketingRoutes.CreditCardInformation]: coming,
  [TicketingRoutes.PaymentProcessing]: comingWithoutGestures,
  [TicketingRoutes.PaymentWebView]: comingWithoutGestures,
  [TicketingRoutes.ResendConfirmation]: coming,
  [TicketingRoutes.ResetPassword]: coming,
});

/** Every route of the app. Navigators, states and transitions are all made from it. */
export const routeTable: NavigatorDefinition = {
  kind: 'stack',
  initialRoute: 'SplashScreen',
  routes: {
    SplashScreen: { screen: SplashScreen },
    AppVersionFreezeScreen: {
      gestures: false,
      load: () => import('@/app/AppVersionFreezeScreen').then((module) => module.AppVersionFreezeScreen),
    },
    App: {
      gestures: false,
      transition: 'fromRight',
      navigator: {
        kind: 'tabs',
        initialRoute: TabRoutes.Journeys,
        get routes() {
          return getTabRoutes();
        },
      },
    },
    NewVersionAvailable: comingWithoutGestures,
    FullScreenModal: { load: () => import('./ModalScreen').then((module) => module.ModalScreen) },
    Login: coming,
    [PurchasesRoutes.NewPurchase]: { ...newPurchase, gestures: false },

    [TicketingRoutes.PassengersInfo]: coming,
    [TicketingRoutes.PurchaseStatus]: coming,
    [TicketingRoutes.TrivoVPurchaseStatus]: coming,
    [TicketingRoutes.PurchaseLocationSearch]: coming,
    [TicketingRoutes.ProductSelectionFilter]: coming,
    [TicketingRoutes.StalloLocationSearch]: coming,
    [TicketingRoutes.StalloQuote]: coming,
    [TicketingRoutes.SelectKolvo]: coming,

    [VoucherRoutes.VoucherOverview]: coming,
    [VoucherRoutes.VoucherLogin]: coming,
    [VoucherRoutes.VoucherClaimStatus]: coming,
    [VoucherRoutes.ClaimingVoucherView]: coming,

    [PurchasesRoutes.ActivateTripMessage]: coming,
    [PurchasesRoutes.ActivateTrip]: coming,
    [PurchasesRoutes.PTODepartures]: coming,
    [PurchasesRoutes.PTOArrivals]: coming,

    [PermissionsRoutes.PermissionsModal]: {
      load: () => import('@/app/permissionsModal/PermissionsModal').then((module) => module.PermissionsModal),
      gestures: false,
      transition: 'fade',
      isTransparent: true,
    },
    [RoutePlannerRoutes.TravelOptions]: { ...comingWithoutGestures, transition: 'fromCentre' },
    ViewTicket: coming,
    [MyOrvelRoutes.MyOrvelConfirmSuccess]: comingWithoutGestures,
    [MyOrvelRoutes.MyOrvelPassChangeSuccess]: comingWithoutGestures,
    [MyOrvelRoutes.MyOrvelPassResetSuccess]: comingWithoutGestures,
    [MyOrvelRoutes.MyOrvelActivationEmailSuccess]: comingWithoutGestures,
    [MyOrvelRoutes.MyOrvelInfoSaveSuccess]: comingWithoutGestures,
    [MyOrvelRoutes.MyOrvelThanksForSignUp]: comingWithoutGestures,
    TouchtableTutorial: { ...coming, isTransparent: true },
  },
};

export const router = createRouter(routeTable, {
  startRoute: 'SplashScreen',
  homeRoute: 'App',
  blockingRoute: 'AppVersionFreezeScreen',
});
