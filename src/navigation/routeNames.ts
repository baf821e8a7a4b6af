/** Journey planner and home. */
export const RoutePlannerRoutes = {
  Home: 'Home',
  RoutePlanner: 'RoutePlanner',
  Trip: 'Trip',
  Journey: 'Journey',
  Search: 'Search',
  LocationSearch: 'LocationSearch',
  SetFavoriteLocation: 'SetFavoriteLocation',
  TravelOptions: 'TravelOptions',
} as const;

/** New purchase and payment. */
export const TicketingRoutes = {
  ProductSelection: 'ProductSelection',
  ProductSelectionFilter: 'ProductSelectionFilter',
  PurchaseLocationSearch: 'PurchaseLocationSearch',
  Checkout: 'Checkout',
  PaymentWebView: 'PaymentWebView',
  NewPaymentMethod: 'NewPaymentMethod',
  SavedPaymentMethods: 'SavedPaymentMethods',
  PurchaseStatus: 'PurchaseStatus',
  TrivoVPurchaseStatus: 'TrivoVPurchaseStatus',
  AccountLogin: 'AccountLogin',
  CreditCardInformation: 'CreditCardInformation',
  PaymentProcessing: 'PaymentProcessing',
  PassengersInfo: 'PassengersInfo',
  AccountSignupConfirmation: 'AccountSignupConfirmation',
  ResendConfirmation: 'ResendConfirmation',
  ResetPassword: 'ResetPassword',
  StalloLocationSearch: 'StalloLocationSearch',
  StalloQuote: 'StalloQuote',
  SelectKolvo: 'SelectKolvo',
} as const;

/** Exchange and zone-subscription vouchers. */
export const VoucherRoutes = {
  VoucherOverview: 'VoucherOverview',
  VoucherLogin: 'VoucherLogin',
  Voucher: 'Voucher',
  VoucherClaim: 'VoucherClaim',
  VoucherClaimStatus: 'VoucherClaimStatus',
  ClaimingVoucherView: 'ClaimingVoucherView',
} as const;

/** The account tab, and its confirmations over the tabs. */
export const MyOrvelRoutes = {
  MyOrvelOverview: 'MyOrvelOverview',
  MyOrvelPromotions: 'MyOrvelPromotions',
  MyOrvelPromotionDetails: 'MyOrvelPromotionDetails',
  MyOrvelSettings: 'MyOrvelSettings',
  MyOrvelLanguage: 'MyOrvelLanguage',
  MyOrvelLocations: 'MyOrvelLocations',
  MyOrvelAccessibility: 'MyOrvelAccessibility',
  MyOrvelAnalytics: 'MyOrvelAnalytics',
  MyOrvelNotifications: 'MyOrvelNotifications',
  MyOrvelContacts: 'MyOrvelContacts',
  MyOrvelAbout: 'MyOrvelAbout',
  MyOrvelContactUs: 'MyOrvelContactUs',
  MyOrvelSupport: 'MyOrvelSupport',
  MyOrvelAppInformation: 'MyOrvelAppInformation',
  MyOrvelTravelSettings: 'MyOrvelTravelSettings',
  MyOrvelSignup: 'MyOrvelSignup',
  MyOrvelActivationMail: 'MyOrvelActivationMail',
  MyOrvelResetPassword: 'MyOrvelResetPassword',
  MyOrvelChangePassword: 'MyOrvelChangePassword',
  MyOrvelAccount: 'MyOrvelAccount',
  MyOrvelFavorites: 'MyOrvelFavorites',

  MyOrvelThanksForSignUp: 'MyOrvelThanksForSignUp',
  MyOrvelInfoSaveSuccess: 'MyOrvelInfoSaveSuccess',
  MyOrvelPassResetSuccess: 'MyOrvelPassResetSuccess',
  MyOrvelPassChangeSuccess: 'MyOrvelPassChangeSuccess',
  MyOrvelActivationEmailSuccess: 'MyOrvelActivationEmailSuccess',
  MyOrvelConfirmSuccess: 'MyOrvelConfirmSuccess',
  MyOrvelTravelPreferences: 'MyOrvelTravelPreferences',
} as const;

/** The Purchases tab. */
export const PurchasesRoutes = {
  PurchasesOverView: 'PurchasesOverview',
  ActivateTrip: 'ActivateTrip',
  LocationSearch: 'PurchaseLocationSearch',
  ActivateTripMessage: 'ActivateTripMessage',
  NewPurchase: 'NewPurchase',
  ExchangeVoucher: 'ExchangeVoucher',
  PTODepartures: 'PTODepartures',
  PTOArrivals: 'PTOArrivals',
} as const;

export const TravelAlertsRoutes = {
  TravelAlertsOverview: 'TravelAlertsOverview',
  TravelAlertTrip: 'TravelAlertTrip',
  TravelAlertJourney: 'TravelAlertJourney',
} as const;

export const StationsRoutes = {
  StationsSearchResult: 'StationsSearchResult',
  StationJourneyScreen: 'StationJourneyScreen',
} as const;

export const PermissionsRoutes = { PermissionsModal: 'PermissionsModal' } as const;

export const TabRoutes = {
  Journeys: 'Journeys',
  Favourites: 'Favourites',
  Stations: 'Stations',
  Purchases: 'Purchases',
  MyORVEL: 'MyORVEL',
} as const;

export type TabRoute = keyof typeof TabRoutes;

/** Routes of the root that belong to no group. */
export type PlainRoute =
  | 'SplashScreen'
  | 'AppVersionFreezeScreen'
  | 'App'
  | 'NewVersionAvailable'
  | 'FullScreenModal'
  | 'Login'
  | 'ViewTicket'
  | 'TouchtableTutorial';

/** Names above that no navigator has: a move to one does not compile. */
export type UnregisteredRoute =
  'Search' | 'Voucher' | 'VoucherClaim' | 'MyOrvelFavorites' | 'MyOrvelTravelPreferences';
