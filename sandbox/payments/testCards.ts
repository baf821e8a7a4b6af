/**
 * Any other number with a right check digit is charged like `plain`. Every card takes an expiry date that is still
 * to come, and any code of its product's length.
 */
export const testCards = {
  /** Charged by the request that creates the payment. */
  plain: '9771 0000 0000 1113',
  /** Its bank wants a confirmation on a page first. */
  confirmed: '9771 0000 0000 2228',
  /** Its bank refuses it. */
  refused: '9771 0000 0000 3333',
} as const;
