import { readDate } from '@/utils/dates/date';
import { useTheme } from '../theme/ThemeContext';
import type { PlatformDateTimePickerProps } from './dateTimePickerProps';
import { SystemDatePicker } from './SystemDatePicker';

/** The phone's picker as a part of the page. */
export function PlatformDateTimePicker({
  date,
  mode = 'datetime',
  display = 'inline',
  minDate,
  maxDate,
  locale,
  style,
  onDateChange,
  dismissSelection,
}: PlatformDateTimePickerProps) {
  const { themeName } = useTheme();
  return (
    <SystemDatePicker
      mode={mode}
      display={display}
      date={readDate(date).toDate()}
      minDate={minDate === undefined ? undefined : readDate(minDate).toDate()}
      maxDate={maxDate === undefined ? undefined : readDate(maxDate).toDate()}
      locale={locale}
      themeName={themeName}
      style={style}
      onPick={onDateChange}
      onDismiss={dismissSelection}
    />
  );
}
