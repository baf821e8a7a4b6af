const accountRoutes = [
  'MyOrvelPassChangeSuccess',
  'MyOrvelPassResetSuccess',
  'MyOrvelActivationEmailSuccess',
  'MyOrvelInfoSaveSuccess',
  'MyOrvelThanksForSignUp',
  'MyOrvelConfirmSuccess',
  'MyOrvelOverview',
];

/** Where a login leads from the route behind its page. From any other, the traveller stays where they are. */
export function routeAfterLogin(activeRoute: string, isPurchasing: boolean) {
  if (activeRoute === 'VoucherLogin') return 'VoucherOverview';
  if (isPurchasing) return activeRoute === 'ProductSelection' ? 'ProductSelection' : 'Checkout';
  if (activeRoute === 'AccountLogin') return 'PurchasesOverview';
  return accountRoutes.includes(activeRoute) ? 'MyOrvelOverview' : undefined;
}
