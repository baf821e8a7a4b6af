import { expect, type Locator } from '@playwright/test';

function isInOpaqueSurroundings(element: Element) {
  for (let around = element.parentElement; around; around = around.parentElement)
    if (getComputedStyle(around).opacity !== '1') return false;
  return true;
}

/** For pictures, and for a mouse that is moved step by step: a press waits for its screen by itself. */
export const untilFadedIn = (locator: Locator) =>
  expect.poll(() => locator.evaluate(isInOpaqueSurroundings), { intervals: [50] }).toBe(true);
