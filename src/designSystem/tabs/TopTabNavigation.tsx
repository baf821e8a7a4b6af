import { type ReactNode, useContext, useEffect, useEffectEvent, useState } from 'react';
import { Animated, StyleSheet, View } from 'react-native';
import { InSight } from '@/services/accessibility';
import { HapticEvents, triggerHaptic } from '@/services/haptics';
import { covered } from '../panels/covered';
import { spacing } from '../theme/spacing';
import { useTheme } from '../theme/ThemeContext';
import { textSizes } from '../typography/textSizes';
import { arrowKeys } from './arrowKeys';
import { TopTab } from './TopTab';
import { usePages } from './usePages';

const keys = ['first', 'second', 'third'] as const;

export type TopTabNavigationProps = {
  /** The titles of up to three tabs; later changes are not taken up. */
  routes: readonly string[];
  scenes: Partial<Record<(typeof keys)[number], ReactNode>>;
  /** Turned to whenever it changes. */
  startIndex?: number | null;
  indexChanged?: (index: number) => void;
  /** Draws a page only when it is first shown, and the placeholder until then. */
  isLazy?: boolean;
  lazyPlaceHolder?: () => ReactNode;
  showDotFirstTab?: boolean;
  showDotSecondTab?: boolean;
  showDotThirdTab?: boolean;
  paddingTop?: number;
};

/** Titles grow with the system's letters as long as the longest word fits into its tab. */
function largestTitleScale(titles: readonly string[], barWidth: number): number {
  const longestWord = Math.max(...titles.flatMap((title) => title.split(' ')).map(({ length }) => length));
  const wordWidth = longestWord * 0.6 * textSizes.H17.fontSize;
  return Math.min(1.5, Math.max(1, barWidth / titles.length / wordWidth));
}

/** Tabs over pages that can be swiped. */
export function TopTabNavigation({
  routes,
  scenes,
  startIndex,
  indexChanged,
  isLazy,
  lazyPlaceHolder,
  showDotFirstTab,
  showDotSecondTab,
  showDotThirdTab,
  paddingTop = spacing['spacing-06'],
}: TopTabNavigationProps) {
  const { colors } = useTheme();
  const isInSight = useContext(InSight);
  const [titles] = useState(routes);
  const { index, width, scrolled, goTo, isSeen, scrollProps } = usePages(startIndex || 0);
  const position = Animated.divide(scrolled, width);
  const maxFontSizeMultiplier = largestTitleScale(titles, width - 2 * spacing['spacing-05']);
  const dots = [showDotFirstTab, showDotSecondTab, showDotThirdTab];

  // biome-ignore lint/correctness/useExhaustiveDependencies: tells of a new index, not of a new listener
  useEffect(() => indexChanged?.(index), [index]);

  const turnTo = useEffectEvent((tab: number) => tab !== index && goTo(tab));
  useEffect(() => {
    if (typeof startIndex === 'number') turnTo(startIndex);
  }, [startIndex]);

  const press = (tab: number) => {
    if (tab !== index) triggerHaptic(HapticEvents.TAB_SWITCH);
    goTo(tab);
  };
  return (
    <View style={styles.screen}>
      <View
        role="tablist"
        {...arrowKeys}
        style={[styles.bar, { backgroundColor: colors.top_navigation_ui_01, paddingTop }]}
      >
        {titles.map((title, tab) => (
          <TopTab
            key={keys[tab] ?? tab}
            title={title}
            index={tab}
            numberOfTabs={titles.length}
            isCurrent={tab === index}
            hasDot={dots[tab]}
            position={position}
            maxFontSizeMultiplier={maxFontSizeMultiplier}
            onPress={() => press(tab)}
          />
        ))}
      </View>
      <Animated.ScrollView
        {...scrollProps}
        horizontal
        pagingEnabled
        showsHorizontalScrollIndicator={false}
        keyboardShouldPersistTaps="handled"
        style={styles.pages}
      >
        {titles.map((title, page) => (
          // Phones leave out a view that draws nothing, and would move all that it holds at each change.
          <View key={title} collapsable={false} {...covered(page !== index)} style={[styles.page, { width }]}>
            <InSight value={isInSight && page === index}>
              {isLazy && !isSeen(page) ? lazyPlaceHolder?.() : scenes[keys[page] ?? 'third']}
            </InSight>
          </View>
        ))}
      </Animated.ScrollView>
    </View>
  );
}

const styles = StyleSheet.create({
  screen: { flex: 1 },
  bar: { flexDirection: 'row', paddingHorizontal: spacing['spacing-05'] },
  pages: { flex: 1 },
  page: { height: '100%' },
});
