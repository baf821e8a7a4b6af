import type { ComponentType } from 'react';
import { SplashScreen } from '@/app/SplashScreen';
import { buildFavoriteTrips, isStationsEnabled, isTicketingEnabled } from '@/config/settings';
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
} from '@/navigation/routeNames';
import { createRouter } from '@/navigation/router';
import type { ScreenProps } from '@/navigation/screenNavigation';
import { PlaceholderScreen } from './PlaceholderScreen';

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

const trip: RouteDefinition = {
  load: () => import('@/features/Trip/screens/TripScreen').then(({ TripScreen }) => TripScreen),
};
const vehicleRun: RouteDefinition = {
  load: () => import('@/features/Trip/screens/JourneyScreen').then(({ JourneyScreen }) => JourneyScreen),
};

const home: RouteDefinition = { load: () => import('@/features/Home/screens/Home').then(({ Home }) => Home) };

const journeys = stack(RoutePlannerRoutes.Home, {
  [RoutePlannerRoutes.Home]: home,
  [RoutePlannerRoutes.RoutePlanner]: {
    load: () =>
      import('@/features/RoutePlanner/screens/RoutePlanner').then(({ RoutePlanner }) => RoutePlanner),
  },
  [RoutePlannerRoutes.Trip]: trip,
  [RoutePlannerRoutes.Journey]: vehicleRun,
  [RoutePlannerRoutes.LocationSearch]: {
    load: () => import('@/features/Home/screens/LocationSearch').then((module) => module.LocationSearch),
  },
  [RoutePlannerRoutes.SetFavoriteLocation]: {
    load: () =>
      import('@/features/Home/screens/SetFavoriteLocation').then((module) => module.SetFavoriteLocation),
  },
});

/** What travellers open when they are in a hurry, or have just lost their connection. */
export const mainRoad = Object.values(journeys.navigator?.routes ?? {}).flatMap(({ load }) => load ?? []);

const favourites = stack(TravelAlertsRoutes.TravelAlertsOverview, {
  [TravelAlertsRoutes.TravelAlertsOverview]: coming,
  [TravelAlertsRoutes.TravelAlertTrip]: coming,
  [TravelAlertsRoutes.TravelAlertJourney]: vehicleRun,
});

const stations = stack('Stations', {
  Stations: coming,
  [StationsRoutes.StationsSearchResult]: coming,
  [StationsRoutes.StationJourneyScreen]: trip,
  [RoutePlannerRoutes.Journey]: vehicleRun,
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
    NewVersionAvailable: { ...home, gestures: false },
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
      load: () =>
        import('@/features/Welcome/screens/PermissionsModal').then((module) => module.PermissionsModal),
      gestures: false,
      transition: 'fade',
      isTransparent: true,
    },
    [RoutePlannerRoutes.TravelOptions]: {
      load: () =>
        import('@/features/RoutePlanner/screens/TravelOptions').then(({ TravelOptions }) => TravelOptions),
      gestures: false,
      transition: 'fromCentre',
    },
    ViewTicket: coming,
    [MyOrvelRoutes.MyOrvelConfirmSuccess]: comingWithoutGestures,
    [MyOrvelRoutes.MyOrvelPassChangeSuccess]: comingWithoutGestures,
    [MyOrvelRoutes.MyOrvelPassResetSuccess]: comingWithoutGestures,
    [MyOrvelRoutes.MyOrvelActivationEmailSuccess]: comingWithoutGestures,
    [MyOrvelRoutes.MyOrvelInfoSaveSuccess]: comingWithoutGestures,
    [MyOrvelRoutes.MyOrvelThanksForSignUp]: comingWithoutGestures,
    TouchtableTutorial: {
      load: () =>
        import('@/features/Home/screens/TouchtableTutorial').then((module) => module.TouchtableTutorial),
      isTransparent: true,
    },
  },
};

export const router = createRouter(routeTable, {
  startRoute: 'SplashScreen',
  homeRoute: 'App',
  blockingRoute: 'AppVersionFreezeScreen',
});
