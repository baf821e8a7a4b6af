import type { DateAndTimeProps } from './dateAndTimeProps';
import { PlatformDateTimePicker } from './PlatformDateTimePicker';

/** A month of days with the time, within the panel. */
export const DateAndTime = ({ date, minDate, maxDate, locale, onChange }: DateAndTimeProps) => (
  <PlatformDateTimePicker
    mode="datetime"
    display="inline"
    date={date}
    minDate={minDate}
    maxDate={maxDate}
    locale={locale}
    onDateChange={(picked) => onChange(picked.valueOf())}
  />
);
