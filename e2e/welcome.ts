import type { Page } from '@playwright/test';

/** For journeys that begin with a first start: answers the welcome dialog whenever it is in the way. */
export const passWelcome = (page: Page) => {
  const goOn = page.getByTestId('onboarding.btnSubmit');
  return page.addLocatorHandler(goOn, () => goOn.click());
};
