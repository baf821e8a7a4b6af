import { type DateInput, readDate } from '@/utils/dates/date';
import { dateString } from './enabledDates';
import { MonthCalendar } from './MonthCalendar';

type BrowserCalendarProps = {
  date: DateInput;
  minDate?: DateInput;
  maxDate?: DateInput;
  onChange: (date: Date) => void;
};

/** Chooses a day and keeps the time of day, as phones do, within the bounds. */
export function BrowserCalendar({ date, minDate, maxDate, onChange }: BrowserCalendarProps) {
  const current = readDate(date);
  const first = minDate === undefined ? undefined : readDate(minDate);
  const last = maxDate === undefined ? undefined : readDate(maxDate);
  return (
    <MonthCalendar
      current={current}
      minDate={first}
      maxDate={last}
      markedDates={{ [current.format(dateString)]: { marked: true } }}
      onDayPress={(day) => {
        const chosen = current.year(day.year()).month(day.month()).date(day.date());
        if (first && chosen.isBefore(first)) onChange(first.toDate());
        else onChange((last && chosen.isAfter(last) ? last : chosen).toDate());
      }}
    />
  );
}
