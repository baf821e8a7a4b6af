import { useState } from 'react';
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
      date={date}
      minDate={minDate}
      maxDate={maxDate}
      onPick={setDay}
    />
  );
}
