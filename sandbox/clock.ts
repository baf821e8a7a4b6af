// The railway's clocks show the local time of whoever asks. So the sandbox reckons without time zones:
// a moment is the number of milliseconds that its date and time would have in UTC.
export type Moment = number;

export const minute = 60_000;

export const wholeDay = 24 * 60 * minute;

/** Takes "2031-04-09" and "07:05" or "07:05:00". */
export const momentOf = (day: string, time = '00:00'): Moment => Date.parse(`${day}T${time}Z`);

export const dayOf = (moment: Moment) => new Date(moment).toISOString().slice(0, 10);

export const timeOf = (moment: Moment) => new Date(moment).toISOString().slice(11, 19);

export const isWeekend = (day: string) => [0, 6].includes(new Date(momentOf(day)).getUTCDay());

export const momentAt = (instant: number): Moment => instant - new Date(instant).getTimezoneOffset() * minute;

export const now = () => momentAt(Date.now());
