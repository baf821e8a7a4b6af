import { useState } from 'react';
import { readDate } from '@/utils/dates/date';
import type { PlatformDateTimePickerProps } from './dateTimePickerProps';
import { SystemDatePicker } from './SystemDatePicker';

/** The phone's dialogs for the day and then for the time. */
export function PlatformDateTimePicker({
  date,
  minDate,
  maxDate,
  locale,
  onDateChange,
  dismissSelection,
}: PlatformDateTimePickerProps) {
  const [day, setDay] = useState<Date>();
  const common = { locale, onDismiss: dismissSelection };
  return day ? (
    <SystemDatePicker
      {...common}
      key="time"
      mode="time"
      minuteInterval={5}
      date={day}
      onPick={onDateChange}
    />
  ) : (
    <SystemDatePicker
      {...common}
      key="day"
      mode="date"
      date={readDate(date).toDate()}
      minDate={minDate === undefined ? undefined : readDate(minDate).toDate()}
      maxDate={maxDate === undefined ? undefined : readDate(maxDate).toDate()}
      onPick={setDay}
    />
  );
}
