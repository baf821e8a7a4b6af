import { useEffect, useState } from 'react';
import { Animated, Easing } from 'react-native';
import { animatesNatively } from '@/platform/device';
import { keyboard } from '@/platform/keyboard';

const START_SCALE_VALUE = 1;
const FINISH_SCALE_VALUE = 0.9;

/** The scale of something that draws back a little while the keyboard is up. No screen shows it. */
export function useKeyboardScale() {
  const [scale] = useState(() => new Animated.Value(START_SCALE_VALUE));
  useEffect(
    () =>
      keyboard.onChange((isVisible) =>
        Animated.timing(scale, {
          toValue: isVisible ? FINISH_SCALE_VALUE : START_SCALE_VALUE,
          duration: 400,
          easing: Easing.elastic(10),
          useNativeDriver: animatesNatively,
        }).start(),
      ),
    [scale],
  );
  return scale;
}
