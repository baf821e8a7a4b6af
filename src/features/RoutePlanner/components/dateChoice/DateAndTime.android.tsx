import { useState } from 'react';
import { Button } from '@/designSystem';
import { PlatformDateTimePicker } from '@/designSystem/pickers/PlatformDateTimePicker';
import { getDateTextRP } from '../../rules/days';
import type { DateAndTimeProps } from './dateAndTimeProps';

/** Android's pickers are dialogs of their own: the panel shows what is chosen, and opens them. */
export function DateAndTime({ date, locale, onChange }: DateAndTimeProps) {
  const [isPicking, setPicking] = useState(false);
  return (
    <>
      <Button type="secondary" text={getDateTextRP(date)} onPress={() => setPicking(true)} />
      {isPicking && (
        <PlatformDateTimePicker
          date={date}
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
