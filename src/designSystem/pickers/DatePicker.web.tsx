import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { translate } from '@/i18n/translate';
import { SlideDownPanel } from '../panels/SlideDownPanel';
import { spacing } from '../theme/spacing';
import { BrowserCalendar } from './BrowserCalendar';
import { DateField } from './DateField';
import type { DatePickerProps } from './datePickerProps';

/** A field that opens a calendar of our own: browsers draw theirs each in its own way. */
export function DatePicker({
  date,
  onChange,
  onDismiss,
  isPreset = false,
  minDate,
  maxDate,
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
      <SlideDownPanel
        visible={isOpen}
        headerText={translate('global.datePickerTitle')}
        modalOnRequestClose={() => {
          if (isOpen) onDismiss?.();
          setOpen(false);
        }}
        slider={
          <View style={styles.calendar}>
            <BrowserCalendar
              date={date}
              minDate={minDate}
              maxDate={maxDate}
              onChange={(picked) => {
                setOpen(false);
                setUsed(true);
                onChange(picked);
              }}
            />
          </View>
        }
      />
    </>
  );
}

const styles = StyleSheet.create({ calendar: { paddingHorizontal: spacing['spacing-05'] } });
