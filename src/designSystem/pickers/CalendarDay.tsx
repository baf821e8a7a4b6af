import dayjs, { type Dayjs } from 'dayjs';
import type { Ref } from 'react';
import { Pressable, StyleSheet, View, type ViewInstance } from 'react-native';
import { translate } from '@/i18n/translate';
import { isWeb } from '@/platform/device';
import { onKeys } from '../inputs/onKeys';
import { useTheme } from '../theme/ThemeContext';
import { fonts } from '../typography/fonts';
import { H15 } from '../typography/text';

type CalendarDayProps = {
  ref?: Ref<ViewInstance>;
  day: Dayjs;
  isMarked: boolean;
  /** What the dot under the day means. */
  dot?: string;
  isDisabled: boolean;
  /** The one day of the month that the tab key stops at; the arrow keys lead to the others. */
  isReachable: boolean;
  onPress?: (day: Dayjs) => void;
};

export function CalendarDay(props: CalendarDayProps) {
  const { ref, day, isMarked, dot, isDisabled, isReachable, onPress } = props;
  const { text_01, text_05, primary_01, interactive_01, ui_01 } = useTheme().colors;
  const date = day.format('dddd D MMMM YYYY');
  const spoken = isMarked ? translate('calendar.selectedDate', { date }) : date;
  const isToday = day.isSame(dayjs(), 'day');
  const enabledColor = isToday ? primary_01 : text_01;
  const color = isDisabled ? text_05 : enabledColor;
  const press = () => onPress?.(day);
  // Browsers let no disabled button have the focus, but the arrow keys must find their way over such days.
  const role: object = isWeb
    ? {
        role: 'gridcell',
        'aria-selected': isMarked,
        'aria-current': isToday ? 'date' : undefined,
        tabIndex: isReachable ? 0 : -1,
        ...(!isDisabled && onKeys({ ' ': press })),
      }
    : { accessibilityRole: onPress ? 'button' : 'text' };

  return (
    <View style={styles.cell}>
      <Pressable
        ref={ref}
        style={({ pressed }) => [
          styles.day,
          isMarked && { backgroundColor: isDisabled ? text_05 : primary_01 },
          pressed && onPress && styles.pressed,
        ]}
        onPress={press}
        disabled={isDisabled}
        accessibilityLabel={dot ? `${spoken}, ${dot}` : spoken}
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
        {dot ? <View style={[styles.dot, { backgroundColor: interactive_01 }]} /> : null}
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
  dot: { position: 'absolute', bottom: 2, width: 8, height: 8, borderRadius: 4 },
  pressed: { opacity: 0.6 },
});
