/*
 * Ties each step of a ticket purchase to its route in one shared object. The goTo calls run once,
 * when the module loads, so every user of an entry gets the same result of that call.
 */
import { goTo } from '@/navigation/goTo';
import { TicketingRoutes } from '@/navigation/routeNames';

/**
 * Keys and route names are not always spelled alike: navigateToNewPaymentMethods leads to
 * NewPaymentMethod, and navigateToSearchStallo to StalloLocationSearch.
 */
export const NewPurchaseNavigationActions = {
  navigateToCheckout: goTo(TicketingRoutes.Checkout),
  navigateToLocationSearch: goTo(TicketingRoutes.PurchaseLocationSearch),
  navigateToAccountLogin: goTo(TicketingRoutes.AccountLogin),
  navigateToResendConfirmation: goTo(TicketingRoutes.ResendConfirmation),
  navigateToResetPassword: goTo(TicketingRoutes.ResetPassword),
  navigateToPassengersInfo: goTo(TicketingRoutes.PassengersInfo),
  navigateToProductSelection: goTo(TicketingRoutes.ProductSelection),
  navigateToProductSelectionFilter: goTo(TicketingRoutes.ProductSelectionFilter),
  navigateToCreditCardInformation: goTo(TicketingRoutes.CreditCardInformation),
  navigateToPaymentProcessing: goTo(TicketingRoutes.PaymentProcessing),
  navigateToSavedPaymentMethods: goTo(TicketingRoutes.SavedPaymentMethods),
  navigateToNewPaymentMethods: goTo(TicketingRoutes.NewPaymentMethod),
  navigateToSearchStallo: goTo(TicketingRoutes.StalloLocationSearch),
};
