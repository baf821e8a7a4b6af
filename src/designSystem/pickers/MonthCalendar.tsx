import type { Dayjs } from 'dayjs';
import { useEffect, useRef, useState } from 'react';
import { StyleSheet, View, type ViewInstance } from 'react-native';
import { isWeb, useWindowSize } from '@/platform/device';
import { onKeys } from '../inputs/onKeys';
import { useTheme } from '../theme/ThemeContext';
import { H13 } from '../typography/text';
import { CalendarDay } from './CalendarDay';
import { CalendarTitle } from './CalendarTitle';
import { dateString, type MarkedDates } from './enabledDates';
import { YearList } from './YearList';

export type MonthCalendarProps = {
  /** Opens on this day's month. */
  current: Dayjs;
  minDate?: Dayjs;
  maxDate?: Dayjs;
  markedDates?: MarkedDates;
  /** Without it the month is only there to be read. */
  onDayPress?: (day: Dayjs) => void;
  onMonthChange?: (month: Dayjs) => void;
};

/** On a lower screen an empty week would push what follows the calendar out of sight. */
const LOW_SCREEN = 600;

/** The days before the first of a month in a week that begins on Monday. */
const daysBefore = (firstOfMonth: Dayjs) => (firstOfMonth.day() + 6) % 7;

/** The whole weeks of a month, with the days of its neighbours that they hold. */
function weeksOf(month: Dayjs): Dayjs[][] {
  const first = month.startOf('month');
  const before = daysBefore(first);
  const weeks = Math.ceil((before + first.daysInMonth()) / 7);
  return Array.from({ length: weeks }, (_, week) =>
    Array.from({ length: 7 }, (_, weekday) => first.add(week * 7 + weekday - before, 'day')),
  );
}

/** One month of days, of which one can be chosen by finger or with the arrow keys. */
export function MonthCalendar(props: MonthCalendarProps) {
  const { minDate, maxDate, markedDates = {}, onDayPress, onMonthChange } = props;
  const { text_03 } = useTheme().colors;
  const hasRoomToSpare = useWindowSize().height >= LOW_SCREEN;
  const withinBounds = (day: Dayjs) => {
    if (minDate && day.isBefore(minDate, 'day')) return minDate;
    return maxDate && day.isAfter(maxDate, 'day') ? maxDate : day;
  };

  /** Where the keyboard is; its month is the one that shows. */
  const [cursor, setCursor] = useState(() => withinBounds(props.current));
  const [isChoosingYear, setChoosingYear] = useState(false);
  const cursorCell = useRef<ViewInstance>(null);
  const isFocusDue = useRef(false);
  useEffect(() => {
    if (!isFocusDue.current) return;
    isFocusDue.current = false;
    cursorCell.current?.focus();
  });

  const show = (day: Dayjs) => {
    const next = withinBounds(day);
    setCursor(next);
    if (!next.isSame(cursor, 'month')) onMonthChange?.(next.startOf('month'));
  };
  const moveTo = (day: Dayjs) => () => {
    isFocusDue.current = true;
    show(day);
  };

  const weeks = weeksOf(cursor);
  const keys = onKeys({
    ArrowLeft: moveTo(cursor.subtract(1, 'day')),
    ArrowRight: moveTo(cursor.add(1, 'day')),
    ArrowUp: moveTo(cursor.subtract(1, 'week')),
    ArrowDown: moveTo(cursor.add(1, 'week')),
    Home: moveTo(cursor.subtract(daysBefore(cursor), 'day')),
    End: moveTo(cursor.add(6 - daysBefore(cursor), 'day')),
    PageUp: moveTo(cursor.subtract(1, 'month')),
    PageDown: moveTo(cursor.add(1, 'month')),
  });

  return (
    <View>
      <CalendarTitle
        month={cursor}
        minDate={minDate}
        maxDate={maxDate}
        onChange={show}
        isChoosingYear={isChoosingYear}
        onPressYear={() => setChoosingYear(!isChoosingYear)}
      />
      {isChoosingYear ? (
        <YearList
          chosen={cursor.year()}
          first={minDate?.year()}
          last={maxDate?.year()}
          onChoose={(year) => {
            isFocusDue.current = isWeb;
            show(cursor.year(year));
            setChoosingYear(false);
          }}
        />
      ) : (
        <View
          role="grid"
          aria-label={cursor.format('MMMM YYYY')}
          style={hasRoomToSpare && styles.month}
          {...keys}
        >
          <View role="row" style={styles.week}>
            {Array.from({ length: 7 }, (_, weekday) => cursor.day((weekday + 1) % 7)).map((day) => (
              <View
                key={day.day()}
                role="columnheader"
                aria-label={day.format('dddd')}
                style={styles.weekday}
              >
                <H13 color={text_03} maxFontSizeMultiplier={1.5} aria-hidden={!isWeb}>
                  {day.format('dd')}
                </H13>
              </View>
            ))}
          </View>
          {weeks.map((week) => (
            <View key={week[0]?.format(dateString)} role="row" style={styles.week}>
              {week.map((day) => {
                const key = day.format(dateString);
                if (!day.isSame(cursor, 'month')) return <View key={key} role="cell" style={styles.blank} />;
                const { disabled, marked, dot } = markedDates[key] ?? {};
                const isCursor = day.isSame(cursor, 'day');
                return (
                  <CalendarDay
                    key={key}
                    ref={isCursor ? cursorCell : undefined}
                    day={day}
                    isReachable={isCursor}
                    isMarked={marked === true}
                    dot={dot}
                    isDisabled={disabled === true || !withinBounds(day).isSame(day, 'day')}
                    onPress={onDayPress}
                  />
                );
              })}
            </View>
          ))}
        </View>
      )}
    </View>
  );
}

const DAY_HEIGHT = 44;
const styles = StyleSheet.create({
  // As high as the longest month, so that nothing below it jumps.
  month: { minHeight: DAY_HEIGHT * 7 },
  week: { flexDirection: 'row' },
  weekday: { flex: 1, height: DAY_HEIGHT, alignItems: 'center', justifyContent: 'center' },
  blank: { flex: 1 },
});
