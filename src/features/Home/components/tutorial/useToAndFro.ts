import { useEffect, useMemo } from 'react';
import { Animated } from 'react-native';
import { animatesNatively } from '@/platform/device';
import type { Point } from '../../records';

/** In milliseconds: how long each way takes, and the rest after it. */
export type Rhythm = Record<'there' | 'back', { duration: number; rest: number }>;

const FIRST_PAUSE_MS = 500;

/** A point that goes from the start to the end and back, for as long as its component is there. */
export function useToAndFro({ x, y }: Point, { x: endX, y: endY }: Point, rhythm: Rhythm): Animated.ValueXY {
  // Each round of a loop begins where the point was made.
  const point = useMemo(() => new Animated.ValueXY({ x, y }), [x, y]);

  useEffect(() => {
    const way = (toValue: Point, { duration, rest }: Rhythm['there']) => [
      Animated.timing(point, { toValue, duration, useNativeDriver: animatesNatively }),
      Animated.delay(rest),
    ];
    const round = Animated.sequence([
      ...way({ x: endX, y: endY }, rhythm.there),
      ...way({ x, y }, rhythm.back),
    ]);
    const rounds = Animated.sequence([Animated.delay(FIRST_PAUSE_MS), Animated.loop(round)]);
    point.setValue({ x, y });
    rounds.start();
    return () => rounds.stop();
  }, [point, x, y, endX, endY, rhythm]);

  return point;
}
