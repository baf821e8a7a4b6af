import { type ReactNode, useEffect, useState } from 'react';
import { Animated } from 'react-native';
import { animatesNatively } from '@/platform/device';

const TURNS = ['0deg', '1080deg'];

/** Turns its content while `isAnimated`; then the turn comes to its end, so that the content stands upright. */
export function SpinningView({ isAnimated, children }: { isAnimated: boolean; children: ReactNode }) {
  const [progress] = useState(() => new Animated.Value(0));

  useEffect(() => {
    if (!isAnimated) return;
    const turn = (duration: number) =>
      Animated.timing(progress, { toValue: 1, duration, useNativeDriver: animatesNatively });
    progress.setValue(0);
    const turning = Animated.loop(turn(1000));
    turning.start();
    return () => {
      turning.stop();
      turn(300).start();
    };
  }, [isAnimated, progress]);

  const rotate = progress.interpolate({ inputRange: [0, 1], outputRange: TURNS });
  return <Animated.View style={{ transform: [{ rotate }] }}>{children}</Animated.View>;
}
