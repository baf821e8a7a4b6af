import { type EventKeys, Events, type EventTag } from '@/services/analytics/events';

/** The routes that analytics hears of, with the event that each stands for. */
const screenEvents: Readonly<Record<string, keyof typeof EventKeys>> = {
  Home: 'Home',
  SetFavoriteLocation: 'SetFavoriteLocation',
  Journey: 'Journey',
  PurchasesOverview: 'PurchasesOverview',
  ActivateTrip: 'ActivateTrip',
  ProductSelection: 'ProductSelection',
  Checkout: 'Checkout',
  NewPaymentMethod: 'NewPaymentMethod',
  SavedPaymentMethods: 'SavedPaymentMethods',
  AccountLogin: 'PurchaseAccountLogin',
  PaymentProcessing: 'PaymentProcessing',
  MyOrvelSignup: 'MyOrvelSignup',
  MyOrvelThanksForSignUp: 'MyOrvelThanksForSignUp',
  MyOrvelActivationMail: 'MyOrvelActivationMail',
  MyOrvelActivationEmailSuccess: 'MyOrvelActivationEmailSuccess',
  MyOrvelResetPassword: 'MyOrvelResetPassword',
  MyOrvelPromotions: 'MyOrvelPromotions',
  MyOrvelPromotionDetails: 'MyOrvelPromotionDetails',
  MyOrvelSettings: 'MyOrvelSettings',
  MyOrvelNotifications: 'MyOrvelNotifications',
  MyOrvelLanguage: 'MyOrvelLanguage',
  MyOrvelAccessibility: 'MyOrvelAccessibility',
  MyOrvelAnalytics: 'MyOrvelAnalytics',
  MyOrvelSupport: 'MyOrvelSupport',
  MyOrvelContactUs: 'MyOrvelContactUs',
  MyOrvelAbout: 'MyOrvelAbout',
  MyOrvelAppInformation: 'MyOrvelAppInformation',
};

export function screenToTag(routeName: string): EventTag | null {
  const key = screenEvents[routeName];
  return key ? Events[key] : null;
}
