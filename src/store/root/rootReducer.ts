import { combineReducers } from '@reduxjs/toolkit';
import { keptOfPurchase, ticketingReducer } from '@/features/BuyTicket/state/reducer';
import { currentLocationReducer } from '@/features/Home/state/currentLocation/reducer';
import { keptOfLocations, locationsReducer } from '@/features/Home/state/locations/reducer';
import { keptOfTutorial, tutorialReducer } from '@/features/Home/state/tutorial/reducer';
import { communicationReducer, keptOfCommunication } from '@/features/MyOrvel/state/communication/reducer';
import { keptOfProfile, profileReducer } from '@/features/MyOrvel/state/profile/reducer';
import { keptOfPayments } from '@/features/Payments/state/kept';
import { paymentsReducer } from '@/features/Payments/state/reducer';
import { keptOfPurchases, purchasesReducer } from '@/features/Purchases/state/purchases/reducer';
import { keptOfTickets, ticketsReducer } from '@/features/Purchases/state/tickets/reducer';
import { routePlannerReducer } from '@/features/RoutePlanner/state/routeplanner/reducer';
import { tripsReducer } from '@/features/RoutePlanner/state/trips/reducer';
import { keptOfStations, stationsReducer } from '@/features/Stations/state/reducer';
import { keptOfTravelAlerts } from '@/features/TravelAlerts/state/kept';
import { travelAlertsReducer } from '@/features/TravelAlerts/state/reducer';
import { voucherReducer } from '@/features/Trivo/state/reducer';
import { customReducer, reducer as navigationReducer } from '@/navigation/root/reducer';
import { reducer as appReducer, keptOfApp } from '@/store/app/reducer';
import { deepLinkReducer } from '@/store/deepLink/reducer';
import type { Kept } from '@/store/kept';

/** Everything the app knows, one slice a feature. */
export const rootReducer = {
  app: appReducer,
  nav: navigationReducer,
  currentLocation: currentLocationReducer,
  trips: tripsReducer,
  routeplanner: routePlannerReducer,
  locations: locationsReducer,
  purchase: ticketingReducer,
  purchases: purchasesReducer,
  payments: paymentsReducer,
  customRouter: customReducer,
  profile: profileReducer,
  deepLink: deepLinkReducer,
  tickets: ticketsReducer,
  travelAlerts: travelAlertsReducer,
  tutorial: tutorialReducer,
  communication: communicationReducer,
  voucher: voucherReducer,
  stations: stationsReducer,
};

/** The slices alone, without anything saved: for a store with other middlewares, as tests have. */
export const combinedReducer = combineReducers(rootReducer);

/** What outlasts a run. A slice that is not here begins anew at every start. */
export const keptBySlice = {
  app: keptOfApp,
  locations: keptOfLocations,
  purchase: keptOfPurchase,
  purchases: keptOfPurchases,
  tickets: keptOfTickets,
  payments: keptOfPayments,
  profile: keptOfProfile,
  travelAlerts: keptOfTravelAlerts,
  stations: keptOfStations,
  tutorial: keptOfTutorial,
  communication: keptOfCommunication,
} satisfies { [Name in keyof Slices]?: Kept<Slices[Name]> };

type Slices = { [Name in keyof typeof rootReducer]: ReturnType<(typeof rootReducer)[Name]> };

declare module '@/store/state' {
  interface RootState extends Slices {}
}
