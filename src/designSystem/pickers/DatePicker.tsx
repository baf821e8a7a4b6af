import { useState } from 'react';
import { DateField } from './DateField';
import type { DatePickerProps } from './datePickerProps';
import { SystemDatePicker } from './SystemDatePicker';

/** A field that opens the phone's date dialog. Leaving the dialog without a choice changes nothing. */
export function DatePicker({
  date,
  onChange,
  onDismiss,
  isPreset = false,
  minDate,
  maxDate,
  locale,
  component,
  accessibilityLabel,
}: DatePickerProps) {
  const [isOpen, setOpen] = useState(false);
  const [isUsed, setUsed] = useState(isPreset);

  return (
    <>
      <DateField
        date={isUsed ? date : undefined}
        accessibilityLabel={accessibilityLabel}
        onPress={() => setOpen(true)}
      >
        {component}
      </DateField>
      {isOpen ? (
        <SystemDatePicker
          mode="date"
          date={date}
          minDate={minDate}
          maxDate={maxDate}
          locale={locale}
          onPick={(picked) => {
            setOpen(false);
            setUsed(true);
            onChange(picked);
          }}
          onDismiss={() => {
            setOpen(false);
            onDismiss?.();
          }}
        />
      ) : null}
    </>
  );
}
