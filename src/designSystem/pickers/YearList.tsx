import dayjs from 'dayjs';
import { useEffect, useRef } from 'react';
import { Pressable, ScrollView, StyleSheet } from 'react-native';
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
  const list = useRef<ScrollView>(null);
  const years = Array.from({ length: Math.max(1, last - first + 1) }, (_, position) => first + position);

  const chosenRow = Math.floor((chosen - first) / YEARS_A_ROW);
  useEffect(() => list.current?.scrollTo({ y: (chosenRow - 2) * YEAR_HEIGHT, animated: false }), [chosenRow]);

  return (
    <ScrollView ref={list} style={styles.list} contentContainerStyle={styles.years}>
      {years.map((year) => (
        <Pressable
          key={year}
          style={[styles.year, year === chosen && { backgroundColor: primary_01 }]}
          onPress={() => onChoose(year)}
          accessibilityRole="button"
          aria-selected={year === chosen}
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
