import type { Dayjs } from 'dayjs';
import { Pressable, StyleSheet, View } from 'react-native';
import { TintedImage } from '../icons/TintedImage';
import { useTheme } from '../theme/ThemeContext';
import { fonts } from '../typography/fonts';
import { H16 } from '../typography/text';

type CalendarTitleProps = {
  month: Dayjs;
  minDate?: Dayjs;
  maxDate?: Dayjs;
  onChange: (month: Dayjs) => void;
  isChoosingYear: boolean;
  onPressYear: () => void;
};

const arrows = {
  back: require('@/assets/icons/arrow-left.png'),
  on: require('@/assets/icons/arrow-right.png'),
  down: require('@/assets/icons/arrow-down.png'),
  up: require('@/assets/icons/arrow-up.png'),
};

/** The month with the ways to its neighbours and, where there is a choice, to other years. */
export function CalendarTitle({
  month,
  minDate,
  maxDate,
  onChange,
  isChoosingYear,
  onPressYear,
}: CalendarTitleProps) {
  const { text_01, text_04 } = useTheme().colors;
  const hasYears = !minDate || !maxDate || maxDate.diff(minDate, 'month') >= 12;

  const step = (to: Dayjs, arrow: 'back' | 'on', isOut: boolean | undefined) => (
    <Pressable
      style={styles.step}
      onPress={() => onChange(to)}
      disabled={isOut || isChoosingYear}
      accessibilityRole="button"
      accessibilityLabel={to.format('MMMM YYYY')}
    >
      <TintedImage source={arrows[arrow]} size={18} color={isOut || isChoosingYear ? text_04 : text_01} />
    </Pressable>
  );

  return (
    <View style={styles.row}>
      {step(month.subtract(1, 'month'), 'back', minDate && !month.isAfter(minDate, 'month'))}
      <Pressable
        style={styles.title}
        onPress={onPressYear}
        disabled={!hasYears}
        accessibilityRole={hasYears ? 'button' : 'header'}
        aria-expanded={hasYears ? isChoosingYear : undefined}
      >
        <H16 fontFamily={fonts.medium} color={text_01} style={styles.name}>
          {month.format('MMMM YYYY')}
        </H16>
        {hasYears ? (
          <TintedImage source={arrows[isChoosingYear ? 'up' : 'down']} size={12} color={text_01} />
        ) : null}
      </Pressable>
      {step(month.add(1, 'month'), 'on', maxDate && !month.isBefore(maxDate, 'month'))}
    </View>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center' },
  step: { width: 44, height: 44, alignItems: 'center', justifyContent: 'center' },
  title: {
    flex: 1,
    minHeight: 44,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    gap: 6,
  },
  name: { textTransform: 'capitalize', textAlign: 'center' },
});
