/** Whether a value was given: a flag, on or off, or a text that is not empty. Numbers don't count. */
export const hasValue = (value: unknown): boolean =>
  typeof value === 'boolean' || (typeof value === 'string' && value !== '');

/** Whether two values read the same as JSON. */
export const isSame = (one: unknown, other: unknown): boolean =>
  one === other || JSON.stringify(one) === JSON.stringify(other);
