const accountRoutes = [
  'MyOrvelPassChangeSuccess',
  'MyOrvelPassResetSuccess',
  'MyOrvelActivationEmailSuccess',
  'MyOrvelInfoSaveSuccess',
  'MyOrvelThanksForSignUp',
  'MyOrvelConfirmSuccess',
  'MyOrvelOverview',
];

/** The account tab's front page, or a confirmation that closes to it. */
export const isAccountRoute = (routeName: string) => accountRoutes.includes(routeName);

/** Where a login leads from the route behind its page. From any other, the traveller stays where they are. */
export function routeAfterLogin(activeRoute: string, isPurchasing: boolean) {
  if (activeRoute === 'VoucherLogin') return 'VoucherOverview';
  if (isPurchasing) return activeRoute === 'ProductSelection' ? 'ProductSelection' : 'Checkout';
  if (activeRoute === 'AccountLogin') return 'PurchasesOverview';
  return isAccountRoute(activeRoute) ? 'MyOrvelOverview' : undefined;
}
