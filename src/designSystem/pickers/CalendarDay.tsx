import type { Dayjs } from 'dayjs';
import type { Ref } from 'react';
import { Pressable, StyleSheet, View } from 'react-native';
import { translate } from '@/i18n/translate';
import { isWeb } from '@/platform/device';
import { onKeys } from '../inputs/onKeys';
import { useTheme } from '../theme/ThemeContext';
import { fonts } from '../typography/fonts';
import { H15 } from '../typography/text';

type CalendarDayProps = {
  ref?: Ref<View>;
  day: Dayjs;
  isMarked: boolean;
  isDisabled: boolean;
  /** The one day of the month that the tab key stops at; the arrow keys lead to the others. */
  isReachable: boolean;
  onPress: (day: Dayjs) => void;
};

export function CalendarDay({ ref, day, isMarked, isDisabled, isReachable, onPress }: CalendarDayProps) {
  const { text_01, text_05, primary_01, ui_01 } = useTheme().colors;
  const date = day.format('dddd D MMMM YYYY');
  const color = isDisabled ? text_05 : text_01;
  const press = () => onPress(day);
  // Browsers let no disabled button have the focus, but the arrow keys must find their way over such days.
  const role: object = isWeb
    ? {
        role: 'gridcell',
        'aria-selected': isMarked,
        tabIndex: isReachable ? 0 : -1,
        ...(!isDisabled && onKeys({ ' ': press })),
      }
    : { accessibilityRole: 'button' };

  return (
    <View style={styles.cell}>
      <Pressable
        ref={ref}
        style={({ pressed }) => [
          styles.day,
          isMarked && { backgroundColor: isDisabled ? text_05 : primary_01 },
          pressed && styles.pressed,
        ]}
        onPress={press}
        disabled={isDisabled}
        accessibilityLabel={isMarked ? translate('calendar.selectedDate', { date }) : date}
        aria-disabled={isDisabled}
        {...role}
      >
        <H15
          fontFamily={isMarked ? fonts.bold : fonts.book}
          color={isMarked ? ui_01 : color}
          maxFontSizeMultiplier={1.5}
        >
          {day.date()}
        </H15>
      </Pressable>
    </View>
  );
}

const styles = StyleSheet.create({
  cell: { flex: 1, alignItems: 'center' },
  day: {
    width: 44,
    maxWidth: '100%',
    height: 44,
    borderRadius: 22,
    alignItems: 'center',
    justifyContent: 'center',
  },
  pressed: { opacity: 0.6 },
});
