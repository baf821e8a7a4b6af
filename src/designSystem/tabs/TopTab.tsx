import { Animated, Pressable, StyleSheet, View } from 'react-native';
import { isIos } from '@/platform/device';
import { isSaidByLabel } from '@/services/accessibility';
import { onKeys } from '../inputs/onKeys';
import { useTheme } from '../theme/ThemeContext';
import { fonts } from '../typography/fonts';
import { textSizes } from '../typography/textSizes';
import { drawnTextStyle } from '../typography/textStyle';
import { topTabColors } from './topTabColors';

type TopTabProps = {
  title: string;
  index: number;
  numberOfTabs: number;
  isCurrent: boolean;
  hasDot?: boolean;
  /** How far the pages have been swiped, in pages. */
  position: Animated.AnimatedInterpolation<number> | Animated.AnimatedDivision;
  maxFontSizeMultiplier: number;
  onPress: () => void;
};

export function TopTab({
  title,
  index,
  numberOfTabs,
  isCurrent,
  hasDot,
  position,
  maxFontSizeMultiplier,
  onPress,
}: TopTabProps) {
  const theme = useTheme();
  const { background, title: titleColors } = topTabColors[theme.themeName];

  /** The current colour when the pages rest on this one, the other on every other. */
  const fade = ({ current, other }: typeof background) => {
    if (numberOfTabs < 2) return current;
    const pages = Array.from({ length: numberOfTabs }, (_, page) => page);
    return position.interpolate({
      inputRange: pages,
      outputRange: pages.map((page) => (page === index ? current : other)),
      extrapolate: 'clamp',
    });
  };
  const titleStyle = drawnTextStyle(
    theme,
    [textSizes.H17, { fontFamily: fonts.book, fontWeight: isCurrent ? 'bold' : 'normal' }],
    { maxFontSizeMultiplier },
  );
  return (
    <Pressable
      role="tab"
      aria-label={title}
      aria-selected={isCurrent}
      onPress={onPress}
      {...onKeys({ ' ': onPress })}
      // The dot beside a long title reaches into the next tab.
      style={[styles.tab, hasDot && { zIndex: numberOfTabs - index }]}
    >
      <Animated.View style={[styles.face, { backgroundColor: fade(background) }]} {...isSaidByLabel}>
        <View>
          <Animated.Text
            maxFontSizeMultiplier={maxFontSizeMultiplier}
            numberOfLines={2}
            style={[titleStyle, styles.title, { color: fade(titleColors) }]}
          >
            {title}
          </Animated.Text>
          {hasDot && (
            <View style={styles.dotPlace}>
              <View style={[styles.dot, { backgroundColor: theme.colors.notification_badge_01 }]} />
            </View>
          )}
        </View>
      </Animated.View>
    </Pressable>
  );
}

const styles = StyleSheet.create({
  tab: { flex: 1, minHeight: 44 },
  face: {
    flex: 1,
    alignItems: 'center',
    justifyContent: 'center',
    paddingVertical: isIos ? 6 : 8,
    borderTopLeftRadius: 6,
    borderTopRightRadius: 6,
  },
  title: { textAlign: 'center' },
  dotPlace: { position: 'absolute', right: -18, top: 0, bottom: 0, justifyContent: 'center' },
  dot: { width: 10, height: 10, borderRadius: 5 },
});
