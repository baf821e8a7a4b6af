import { useEffect, useState } from 'react';
import { Animated, StyleSheet, View, type ViewStyle } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { animatesNatively, isWeb } from '@/platform/device';
import { useObservable } from '@/platform/observable';
import { screenReader } from '@/platform/screenReader';
import { colorMap } from '../../theme/colors';
import { spacing } from '../../theme/spacing';
import { H20 } from '../../typography/text';
import { shownToast } from './shownToast';
import type { ToastOptions } from './types';

const TAB_BAR_HEIGHT = 64;
/** Its letters are large as they are: any larger, and a long word no longer fits the line. */
const LARGEST_FONT_SCALE = 1.4;

export function ToastHost() {
  const { bottom } = useSafeAreaInsets();
  const shown = useObservable(shownToast);

  useEffect(() => {
    // In the browser the area below is a live region.
    if (shown && !isWeb) screenReader.announce(shown.text);
  }, [shown]);

  return (
    <View
      {...(isWeb && ({ 'aria-live': 'polite' } as const))}
      pointerEvents="none"
      style={[styles.area, { bottom: bottom + TAB_BAR_HEIGHT }]}
    >
      {shown && <Banner key={shown.text} text={shown.text} {...shown.options} />}
    </View>
  );
}

function Banner({
  text,
  backgroundColor = colorMap.shadeDark,
  marginHorizontal = 10,
  fontSize,
}: ToastOptions & { text: string }) {
  const [opacity] = useState(() => new Animated.Value(0));
  useEffect(() => {
    Animated.timing(opacity, { toValue: 1, duration: 150, useNativeDriver: animatesNatively }).start();
  }, [opacity]);

  return (
    <Animated.View
      style={[styles.banner, isWeb && styles.inSight, { backgroundColor, marginHorizontal, opacity }]}
    >
      <H20
        fontSize={fontSize}
        maxFontSizeMultiplier={LARGEST_FONT_SCALE}
        color={colorMap.white}
        style={styles.text}
      >
        {text}
      </H20>
    </Animated.View>
  );
}

const styles = StyleSheet.create({
  area: { position: 'absolute', top: 0, left: 0, right: 0, justifyContent: 'flex-end' },
  banner: {
    marginBottom: spacing['spacing-04'],
    paddingVertical: spacing['spacing-04'],
    paddingHorizontal: spacing['spacing-05'],
    borderRadius: 8,
  },
  // A low window may show only what is far above the tabs.
  inSight: { position: 'sticky', bottom: spacing['spacing-04'] } as unknown as ViewStyle,
  text: { textAlign: 'center' },
});
