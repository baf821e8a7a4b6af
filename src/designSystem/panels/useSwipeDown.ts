import { useLayoutEffect, useRef, useState } from 'react';
import { Animated, type GestureResponderHandlers, PanResponder } from 'react-native';
import { animatesNatively } from '@/platform/device';

type Swipe = {
  /** 1 is fully open, 0 is gone. */
  progress: Animated.Value;
  height: number;
  /** False while the finger should scroll the content instead. */
  canSwipe?: () => boolean;
  onSwipeDown?: () => void;
};

/** A finger has to move this far down before it counts as a swipe and not as a press. */
const SLACK = 8;

/** Lets a finger draw a panel down; let go a third of the way or with a flick, it goes, else it springs back. */
export function useSwipeDown(swipe: Swipe): Partial<GestureResponderHandlers> {
  const latest = useRef(swipe);
  useLayoutEffect(() => {
    latest.current = swipe;
  });

  const [responder] = useState(() => {
    const springBack = () =>
      Animated.timing(latest.current.progress, {
        toValue: 1,
        duration: 150,
        useNativeDriver: animatesNatively,
      }).start();
    return PanResponder.create({
      onMoveShouldSetPanResponder: (_, { dx, dy }) =>
        dy > SLACK && dy > 2 * Math.abs(dx) && (latest.current.canSwipe?.() ?? true),
      onPanResponderMove: (_, { dy }) => {
        const { progress, height } = latest.current;
        progress.setValue(1 - Math.max(0, dy - SLACK) / Math.max(1, height));
      },
      onPanResponderRelease: (_, { dy, vy }) => {
        if (dy > latest.current.height / 3 || vy > 0.5) latest.current.onSwipeDown?.();
        else springBack();
      },
      onPanResponderTerminate: springBack,
    });
  });

  return swipe.onSwipeDown ? responder.panHandlers : {};
}
