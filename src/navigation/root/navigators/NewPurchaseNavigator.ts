import { TicketingRoutes } from '@/navigation/routeNames';
import { type RouteMap, stack } from '../definitions';
import { late } from '../lateScreen';

/** The account screens also serve vouchers and the Purchases tab, where nobody has begun a purchase. */
export const NewPurchaseNavigator = stack(TicketingRoutes.ProductSelection, {
  [TicketingRoutes.ProductSelection]: { screen: late('ProductSelection') },
  [TicketingRoutes.Checkout]: { screen: late('Checkout'), gestures: false },
  [TicketingRoutes.AccountLogin]: { screen: late('AccountLogin'), standsAlone: true },
  [TicketingRoutes.AccountSignupConfirmation]: {
    screen: late('AccountSignupConfirmation'),
    standsAlone: true,
  },
  [TicketingRoutes.SavedPaymentMethods]: { screen: late('SavedPaymentMethods') },
  [TicketingRoutes.NewPaymentMethod]: { screen: late('NewPaymentMethod') },
  [TicketingRoutes.CreditCardInformation]: { screen: late('CreditCardInformation') },
  [TicketingRoutes.PaymentProcessing]: { screen: late('PaymentProcessing'), gestures: false },
  [TicketingRoutes.PaymentWebView]: { screen: late('PaymentWebView'), gestures: false },
  [TicketingRoutes.ResendConfirmation]: { screen: late('ResendConfirmation'), standsAlone: true },
  [TicketingRoutes.ResetPassword]: { screen: late('ResetPassword'), standsAlone: true },
});

export const NewPurchaseModalNavigator = {
  [TicketingRoutes.PassengersInfo]: { screen: late('PassengersInfo') },
  [TicketingRoutes.PurchaseStatus]: { screen: late('PurchaseStatus') },
  [TicketingRoutes.TrivoVPurchaseStatus]: { screen: late('TrivoVPurchaseStatus') },
  [TicketingRoutes.PurchaseLocationSearch]: { screen: late('PurchaseLocationSearch') },
  [TicketingRoutes.ProductSelectionFilter]: { screen: late('ProductSelectionFilter') },
  [TicketingRoutes.StalloLocationSearch]: { screen: late('StalloLocationSearch') },
  [TicketingRoutes.StalloQuote]: { screen: late('StalloQuote') },
  [TicketingRoutes.SelectKolvo]: { screen: late('SelectKolvo') },
} satisfies RouteMap;
