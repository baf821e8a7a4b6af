import type { Dayjs } from 'dayjs';

/** Patterns may say "Y" for the full year, which the date library takes for a time zone. */
export const formatDay = (day: Dayjs, pattern: string): string =>
  day.format(pattern.replace(/Y+/g, (years) => (years === 'Y' ? 'YYYY' : years)));
