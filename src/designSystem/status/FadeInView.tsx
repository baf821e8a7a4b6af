import { type PropsWithChildren, useEffect, useState } from 'react';
import { Animated, type StyleProp, type ViewStyle } from 'react-native';
import { animatesNatively } from '@/platform/device';

type FadeInViewProps = PropsWithChildren<{ delay?: number; style?: StyleProp<ViewStyle> }>;

/** Fades its content in, once: another delay later on is no reason to fade again. */
export function FadeInView({ delay: wantedDelay, style, children }: FadeInViewProps) {
  const [opacity] = useState(() => new Animated.Value(0));
  const [delay] = useState(wantedDelay);
  useEffect(() => {
    const fading = Animated.timing(opacity, {
      toValue: 1,
      delay,
      duration: 500,
      useNativeDriver: animatesNatively,
    });
    fading.start();
    return () => fading.stop();
  }, [opacity, delay]);
  return <Animated.View style={[style, { opacity }]}>{children}</Animated.View>;
}
