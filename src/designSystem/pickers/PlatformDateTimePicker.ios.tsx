import type { PlatformDateTimePickerProps } from './dateTimePickerProps';
import { SystemDatePicker } from './SystemDatePicker';

/** The phone's picker as a part of the page. */
export const PlatformDateTimePicker = ({
  mode = 'datetime',
  display = 'inline',
  onDateChange,
  dismissSelection,
  ...others
}: PlatformDateTimePickerProps) => (
  <SystemDatePicker
    {...others}
    mode={mode}
    display={display}
    onPick={onDateChange}
    onDismiss={dismissSelection}
  />
);
