import { useState } from 'react';
import { Button } from '../buttons/Button';
import type { DateAndTimeProps } from './dateAndTimeProps';
import { PlatformDateTimePicker } from './PlatformDateTimePicker';

/** Android's pickers are dialogs of their own: the panel shows what is chosen, and opens them. */
export function DateAndTime({ date, dateText, minDate, maxDate, locale, onChange }: DateAndTimeProps) {
  const [isPicking, setPicking] = useState(false);
  return (
    <>
      <Button type="secondary" text={dateText} onPress={() => setPicking(true)} />
      {isPicking && (
        <PlatformDateTimePicker
          date={date}
          minDate={minDate}
          maxDate={maxDate}
          locale={locale}
          dismissSelection={() => setPicking(false)}
          onDateChange={(picked) => {
            setPicking(false);
            onChange(picked.valueOf());
          }}
        />
      )}
    </>
  );
}
