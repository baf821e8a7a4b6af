import { useContext, useEffect, useEffectEvent, useState } from 'react';
import { Animated, ScrollView, StyleSheet } from 'react-native';
import { fonts, H13, H17, OrvelLoader, spacing, useTheme } from '@/designSystem';
import { translate } from '@/i18n/translate';
import { animatesNatively } from '@/platform/device';
import { screenReader } from '@/platform/screenReader';
import { InSight } from '@/services/accessibility';

const FADE_MS = 800;

/** A new text waits until the one before has faded out. */
function useFadingText(text: string) {
  const [shown, setShown] = useState(text);
  const [opacity] = useState(() => new Animated.Value(1));
  const isInSight = useContext(InSight);
  // The provider's page may lie over it by now, and is being read.
  const say = useEffectEvent(() => isInSight && screenReader.announce(text));

  useEffect(() => {
    const isOutdated = shown !== text;
    const fading = Animated.timing(opacity, {
      toValue: isOutdated ? 0 : 1,
      duration: FADE_MS,
      useNativeDriver: animatesNatively,
    });
    fading.start(({ finished }) => {
      if (!finished || !isOutdated) return;
      setShown(text);
      say();
    });
    return () => fading.stop();
  }, [text, shown, opacity]);

  return { shown, opacity };
}

/** What the app is doing for the purchase, on the operation colour. */
export function Processing({ text }: { text: string }) {
  const { colors } = useTheme();
  const { shown, opacity } = useFadingText(text);
  return (
    <ScrollView contentContainerStyle={styles.content}>
      <OrvelLoader />
      <Animated.View style={[styles.status, { opacity }]}>
        <H17
          color={colors.operation_text_01}
          fontFamily={fonts.medium}
          style={styles.text}
          accessibilityRole="header"
        >
          {shown}
        </H17>
      </Animated.View>
      <H13 color={colors.operation_text_01} style={styles.text}>
        {translate('payments.processing.doNotClose')}
      </H13>
    </ScrollView>
  );
}

const styles = StyleSheet.create({
  content: { flexGrow: 1, alignItems: 'center', justifyContent: 'center', padding: spacing['spacing-06'] },
  status: { maxWidth: '100%', marginTop: spacing['spacing-06'], marginBottom: spacing['spacing-03'] },
  text: { textAlign: 'center' },
});
