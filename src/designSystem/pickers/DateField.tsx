import type { PropsWithChildren } from 'react';
import { Pressable } from 'react-native';
import { translate } from '@/i18n/translate';
import { isWeb } from '@/platform/device';
import { type DateInput, readDate } from '@/utils/dates/date';
import { TouchArea } from '../inputs/TouchArea';

type DateFieldProps = PropsWithChildren<{
  /** The chosen date; nothing is read out before there is one. */
  date?: DateInput;
  accessibilityLabel?: string;
  onPress: () => void;
}>;

/** Opens a date picker. */
export function DateField({ date, accessibilityLabel, onPress, children }: DateFieldProps) {
  const value = date === undefined ? '' : readDate(date).format('DD/MM/YYYY');
  // In the browser a button has no value beside its label.
  const label = isWeb && accessibilityLabel && value ? `${accessibilityLabel}, ${value}` : accessibilityLabel;
  return (
    <Pressable
      style={({ pressed }) => pressed && { opacity: 0.6 }}
      onPress={onPress}
      accessibilityRole="button"
      accessibilityLabel={label}
      accessibilityHint={translate('global.datePicker')}
      accessibilityValue={{ text: value }}
    >
      <TouchArea reach={12} />
      {children}
    </Pressable>
  );
}
