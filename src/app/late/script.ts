/*
 * Everything that the home screen can do without: the other screens and the features' workers. In the browser
 * it is a script of its own, which travels while the start screen is shown. Nothing else of the code is fetched
 * late: whatever two late files share, the bundler would move back into the first load.
 */
import '@/i18n/lateEnglish';

export { Checkout } from '@/features/BuyTicket/screens/Checkout';
export { PassengersInfo } from '@/features/BuyTicket/screens/PassengersInfo';
export { ProductSelection } from '@/features/BuyTicket/screens/ProductSelection';
export { ProductSelectionFilter } from '@/features/BuyTicket/screens/ProductSelectionFilter';
export { PurchaseLocationSearch } from '@/features/BuyTicket/screens/PurchaseLocationSearch';
export { SelectKolvo } from '@/features/BuyTicket/screens/SelectKolvo';
export { LocationSearch } from '@/features/Home/screens/LocationSearch';
export { SetFavoriteLocation } from '@/features/Home/screens/SetFavoriteLocation';
export { TouchtableTutorial } from '@/features/Home/screens/TouchtableTutorial';
export {
  MyOrvelActivationMail,
  MyOrvelChangePassword,
  MyOrvelResetPassword,
} from '@/features/MyOrvel/screens/AccountFormScreens';
export { MyOrvelAbout } from '@/features/MyOrvel/screens/help/MyOrvelAbout';
export { MyOrvelAppInformation } from '@/features/MyOrvel/screens/help/MyOrvelAppInformation';
export { MyOrvelContactUs } from '@/features/MyOrvel/screens/help/MyOrvelContactUs';
export { MyOrvelSupport } from '@/features/MyOrvel/screens/help/MyOrvelSupport';
export { Login } from '@/features/MyOrvel/screens/Login';
export { MyOrvelAccount } from '@/features/MyOrvel/screens/MyOrvelAccount';
export { MyOrvelConfirmSuccess } from '@/features/MyOrvel/screens/MyOrvelConfirmSuccess';
export { MyOrvelOverview } from '@/features/MyOrvel/screens/MyOrvelOverview';
export { MyOrvelPromotionDetails } from '@/features/MyOrvel/screens/MyOrvelPromotionDetails';
export { MyOrvelPromotions } from '@/features/MyOrvel/screens/MyOrvelPromotions';
export { MyOrvelSignup } from '@/features/MyOrvel/screens/MyOrvelSignup';
export {
  AccountLogin,
  AccountSignupConfirmation,
  ResendConfirmation,
  ResetPassword,
} from '@/features/MyOrvel/screens/PurchaseAccountScreens';
export {
  MyOrvelActivationEmailSuccess,
  MyOrvelInfoSaveSuccess,
  MyOrvelPassChangeSuccess,
  MyOrvelPassResetSuccess,
  MyOrvelThanksForSignUp,
} from '@/features/MyOrvel/screens/SuccessScreens';
export { MyOrvelAnalytics } from '@/features/MyOrvel/screens/settings/MyOrvelAnalytics';
export { MyOrvelLanguage } from '@/features/MyOrvel/screens/settings/MyOrvelLanguage';
export {
  MyOrvelLocations,
  MyOrvelNotifications,
} from '@/features/MyOrvel/screens/settings/MyOrvelNotifications';
export { MyOrvelSettings } from '@/features/MyOrvel/screens/settings/MyOrvelSettings';
export {
  MyOrvelAccessibility,
  MyOrvelContacts,
  MyOrvelTravelSettings,
} from '@/features/MyOrvel/screens/settings/unlistedPages';
export { CreditCardInformation } from '@/features/Payments/screens/CreditCardInformation';
export { NewPaymentMethod } from '@/features/Payments/screens/NewPaymentMethod';
export { PaymentProcessing } from '@/features/Payments/screens/PaymentProcessing';
export { PaymentWebView } from '@/features/Payments/screens/PaymentWebView';
export { SavedPaymentMethods } from '@/features/Payments/screens/SavedPaymentMethods';
export { ActivateTrip } from '@/features/Purchases/screens/ActivateTrip';
export { ActivateTripMessage } from '@/features/Purchases/screens/ActivateTripMessage';
export { PurchaseStatus } from '@/features/Purchases/screens/PurchaseStatus';
export { PurchasesOverview } from '@/features/Purchases/screens/PurchasesOverview';
export { ViewTicket } from '@/features/Purchases/screens/ViewTicket';
export { RoutePlanner } from '@/features/RoutePlanner/screens/RoutePlanner';
export { TravelOptions } from '@/features/RoutePlanner/screens/TravelOptions';
export { StalloLocationSearch } from '@/features/Stallo/screens/StalloLocationSearch';
export { StalloQuote } from '@/features/Stallo/screens/StalloQuote';
export { Stations } from '@/features/Stations/screens/Stations';
export { StationsSearchResult } from '@/features/Stations/screens/StationsSearchResult';
export { TravelAlertsOverview } from '@/features/TravelAlerts/screens/TravelAlertsOverview';
export { TravelAlertTrip } from '@/features/TravelAlerts/screens/TravelAlertTrip';
export { JourneyScreen } from '@/features/Trip/screens/JourneyScreen';
export { TripScreen } from '@/features/Trip/screens/TripScreen';
export { ClaimingVoucherStatus } from '@/features/Trivo/screens/ClaimingVoucherStatus';
export { ExchangeVoucher } from '@/features/Trivo/screens/ExchangeVoucher';
export { PTOArrivals, PTODepartures } from '@/features/Trivo/screens/PartnerStopSearch';
export { TrivoVPurchaseStatus } from '@/features/Trivo/screens/TrivoVPurchaseStatus';
export { VoucherClaimingContainer } from '@/features/Trivo/screens/VoucherClaimingContainer';
export { VoucherLogin } from '@/features/Trivo/screens/VoucherLogin';
export { VoucherOverview } from '@/features/Trivo/screens/VoucherOverview';
export { ModalScreen } from '@/navigation/root/ModalScreen';
export { featuresSaga } from '@/store/root/featuresSaga';
