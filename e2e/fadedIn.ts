import { expect, type Locator } from '@playwright/test';

function isInOpaqueSurroundings(element: Element) {
  for (let around = element.parentElement; around; around = around.parentElement)
    if (getComputedStyle(around).opacity !== '1') return false;
  return true;
}

/** Before its first step a screen that rises seems to stand still, and would slip from under a press. */
export const untilFadedIn = (locator: Locator) =>
  expect.poll(() => locator.evaluate(isInOpaqueSurroundings), { intervals: [50] }).toBe(true);
