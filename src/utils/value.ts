/** Whether a value was given: a flag, on or off, or a text that is not empty. Numbers don't count. */
export const hasValue = (value: unknown): boolean =>
  typeof value === 'boolean' || (typeof value === 'string' && value !== '');
