import dayjs, { type Dayjs } from 'dayjs';
import advancedFormat from 'dayjs/plugin/advancedFormat';
import { useMemo, useState } from 'react';
import {
  Pressable,
  ScrollView,
  type StyleProp,
  StyleSheet,
  type TextStyle,
  type ViewStyle,
} from 'react-native';
import { translate } from '@/i18n/translate';
import { screenReader } from '@/platform/screenReader';
import { Overlay } from '../panels/Overlay';
import { spacing } from '../theme/spacing';
import { useTheme } from '../theme/ThemeContext';
import { fonts } from '../typography/fonts';
import { H17 } from '../typography/text';
import { dateString, type EnabledRange, generateEnabledDates } from './enabledDates';
import { formatDay } from './formatDay';
import { MonthCalendar, type MonthCalendarProps } from './MonthCalendar';

/** French has a first of the month, and then numbers. */
dayjs.extend(advancedFormat);

type CalendarPickerProps = {
  currentDate: Dayjs;
  minDate: Dayjs;
  maxDate: Dayjs;
  /** Without ranges every day between the bounds can be chosen. */
  enabledDates?: readonly EnabledRange[];
  onChange: (day: Dayjs) => void;
  formatString?: string;
  buttonStyle?: StyleProp<ViewStyle>;
  textStyle?: StyleProp<TextStyle>;
  calendarProps?: Partial<MonthCalendarProps>;
};

/** A button with a day, which opens a month to choose another from. */
export function CalendarPicker({
  currentDate,
  minDate,
  maxDate,
  enabledDates,
  onChange,
  formatString = 'D/M/Y',
  buttonStyle,
  textStyle,
  calendarProps,
}: CalendarPickerProps) {
  const { text_01, elevated_01 } = useTheme().colors;
  const [isOpen, setOpen] = useState(false);
  const close = () => setOpen(false);

  const markedDates = useMemo(
    () =>
      isOpen && enabledDates
        ? generateEnabledDates(minDate, maxDate, enabledDates, currentDate.format(dateString))
        : undefined,
    [isOpen, minDate, maxDate, enabledDates, currentDate],
  );
  const spokenDate = translate('calendar.selectedDate', {
    date: currentDate.format(translate('calendar.dateFormat')),
  });

  return (
    <>
      <Pressable
        style={[styles.button, buttonStyle]}
        onPress={() => setOpen(true)}
        accessibilityRole="button"
        accessibilityLabel={spokenDate}
        accessibilityHint=""
      >
        <H17
          style={textStyle}
          fontFamily={fonts.medium}
          color={StyleSheet.flatten(textStyle)?.color ?? text_01}
        >
          {formatDay(currentDate, formatString)}
        </H17>
      </Pressable>
      <Overlay
        isOpen={isOpen}
        placement="center"
        title={spokenDate}
        hasUnseenTitle
        onPressOutside={close}
        onBack={close}
      >
        <ScrollView
          style={[styles.card, { backgroundColor: elevated_01 }]}
          contentContainerStyle={styles.content}
        >
          <MonthCalendar
            {...calendarProps}
            current={currentDate}
            minDate={minDate}
            maxDate={maxDate}
            markedDates={markedDates}
            onMonthChange={(month) =>
              screenReader.announce(translate('calendar.changedTo', { date: month.format('MMMM YYYY') }))
            }
            onDayPress={(day) => {
              onChange(day);
              close();
            }}
          />
        </ScrollView>
      </Overlay>
    </>
  );
}

const styles = StyleSheet.create({
  button: {
    minHeight: 44,
    paddingHorizontal: spacing['spacing-04'],
    borderRadius: 6,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: '#7676801F',
  },
  card: { flexGrow: 0, width: 360, maxWidth: '100%', borderRadius: 16 },
  content: { padding: spacing['spacing-04'] },
});
