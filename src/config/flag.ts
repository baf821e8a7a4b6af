/** The flag rule of all settings: of the texts, only "TRUE" (in any letter case) is on. */
export const isTrue = (value: unknown): boolean =>
  typeof value === 'string' ? value.toUpperCase() === 'TRUE' : Boolean(value);
