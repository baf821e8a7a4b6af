/** The flag rule of all settings: of the texts, only "TRUE" (in any letter case) is on. */
export const isTrue = (value: unknown): boolean =>
  typeof value === 'string' ? value.toUpperCase() === 'TRUE' : Boolean(value);

/** The number rule: 0 and less, and what is no number, count as unset. With a pause of -1 the app would ask without end. */
export const toNumber = (value: unknown, whenUnset: number): number =>
  Math.max(0, Number(value)) || whenUnset;
