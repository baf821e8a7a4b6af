import { type PropsWithChildren, useEffect, useState } from 'react';
import { Animated } from 'react-native';
import { isWeb } from '@/platform/device';

const fadeMs = 500;
const delayPerRowMs = 50;

/** Fades a row in, once, a little later than the row above it. */
export function AnimatedTripItem({ index = 0, children }: PropsWithChildren<{ index?: number }>) {
  const [opacity] = useState(() => new Animated.Value(0));
  // Earlier trips push a row down; that is no reason to fade again.
  const [delay] = useState(index * delayPerRowMs);

  useEffect(() => {
    const fade = Animated.timing(opacity, { toValue: 1, delay, duration: fadeMs, useNativeDriver: !isWeb });
    fade.start();
    return () => fade.stop();
  }, [opacity, delay]);

  return <Animated.View style={{ opacity }}>{children}</Animated.View>;
}
