import dayjs from 'dayjs';
import { useEffect, useRef, useState } from 'react';
import { Pressable, ScrollView, type ScrollViewInstance, StyleSheet, type ViewInstance } from 'react-native';
import { isWeb } from '@/platform/device';
import { onKeys } from '../inputs/onKeys';
import { useTheme } from '../theme/ThemeContext';
import { fonts } from '../typography/fonts';
import { H15 } from '../typography/text';

type YearListProps = { chosen: number; first?: number; last?: number; onChoose: (year: number) => void };

const YEAR_HEIGHT = 44;
const YEARS_A_ROW = 4;

/** Years to choose from; without bounds those of a human life and some to come. */
export function YearList({
  chosen,
  first = dayjs().year() - 120,
  last = dayjs().year() + 10,
  onChoose,
}: YearListProps) {
  const { text_01, primary_01, ui_01 } = useTheme().colors;
  const list = useRef<ScrollViewInstance>(null);
  const years = Array.from({ length: Math.max(1, last - first + 1) }, (_, position) => first + position);

  const chosenRow = Math.floor((chosen - first) / YEARS_A_ROW);
  useEffect(() => list.current?.scrollTo({ y: (chosenRow - 2) * YEAR_HEIGHT, animated: false }), [chosenRow]);

  /** The one year that the tab key stops at; the arrow keys lead to the others. */
  const [cursor, setCursor] = useState(chosen);
  const cells = useRef<(ViewInstance | null)[]>([]);
  const moveBy = (step: number) => () => {
    const year = Math.min(last, Math.max(first, cursor + step));
    setCursor(year);
    cells.current[year - first]?.focus();
  };
  const keys = onKeys({
    ArrowLeft: moveBy(-1),
    ArrowRight: moveBy(1),
    ArrowUp: moveBy(-YEARS_A_ROW),
    ArrowDown: moveBy(YEARS_A_ROW),
  });

  return (
    <ScrollView ref={list} style={styles.list} contentContainerStyle={styles.years}>
      {years.map((year) => (
        <Pressable
          key={year}
          ref={(cell) => {
            cells.current[year - first] = cell;
          }}
          {...(isWeb && { tabIndex: year === cursor ? 0 : -1, ...keys })}
          style={[styles.year, year === chosen && { backgroundColor: primary_01 }]}
          onPress={() => onChoose(year)}
          accessibilityRole="button"
          {...(isWeb ? { 'aria-current': year === chosen } : { 'aria-selected': year === chosen })}
        >
          <H15 fontFamily={fonts.book} color={year === chosen ? ui_01 : text_01} maxFontSizeMultiplier={1.5}>
            {year}
          </H15>
        </Pressable>
      ))}
    </ScrollView>
  );
}

const styles = StyleSheet.create({
  list: { height: YEAR_HEIGHT * 7 },
  years: { flexDirection: 'row', flexWrap: 'wrap' },
  year: {
    width: `${100 / YEARS_A_ROW}%`,
    height: YEAR_HEIGHT,
    borderRadius: YEAR_HEIGHT / 2,
    alignItems: 'center',
    justifyContent: 'center',
  },
});
