import { type PropsWithChildren, useLayoutEffect, useState } from 'react';
import { Animated, StyleSheet, View } from 'react-native';
import { useTheme } from '@/designSystem';
import { Line, Svg } from '@/designSystem/icons/svg';
import type { Point } from '../../records';

/** Dots and line stand on the colour of the page: a touched tile is as dark, or as light, as they are. */
const RIM = 2;
const DOT_SIZE = 15 + 2 * RIM;
const dotColors = { light: '#0E2D43', dark: '#86B7D4' };

type Ends = { start: Point; end: Animated.ValueXY };

/** A line that is not shown still follows its end. */
type TouchTableArcProps = Ends & { isShowArc?: boolean };

/** The dotted line over the tiles, with a dot at each end. Its children ride on the end that moves. */
export function TouchTableArc({
  start,
  end,
  isShowArc = true,
  children,
}: PropsWithChildren<TouchTableArcProps>) {
  const { themeName, colors } = useTheme();
  const dot = [styles.dot, { backgroundColor: dotColors[themeName], borderColor: colors.ui_01 }];
  return (
    <View style={[styles.surface, !isShowArc && styles.hidden]} aria-hidden testID="touchtable.arc">
      <DottedLine start={start} end={end} />
      <View style={[styles.point, { left: start.x, top: start.y }]}>
        <View style={dot} />
      </View>
      <Animated.View style={[styles.point, { transform: end.getTranslateTransform() }]}>
        <View style={dot} />
        {children}
      </Animated.View>
    </View>
  );
}

/** All that is drawn again while the end moves. */
function DottedLine({ start, end }: Ends) {
  const { text_02, ui_01 } = useTheme().colors;
  const [{ x, y }, setEnd] = useState(start);
  useLayoutEffect(() => {
    const listener = end.addListener(setEnd);
    return () => end.removeListener(listener);
  }, [end]);

  const line = { x1: start.x, y1: start.y, x2: x, y2: y, strokeWidth: 4 };
  return (
    <Svg width="100%" height="100%">
      <Line {...line} stroke={ui_01} />
      <Line {...line} stroke={text_02} strokeDasharray="1 2" />
    </Svg>
  );
}

const styles = StyleSheet.create({
  surface: { position: 'absolute', inset: 0, pointerEvents: 'none' },
  hidden: { opacity: 0 },
  point: { position: 'absolute', left: 0, top: 0 },
  dot: {
    position: 'absolute',
    left: -DOT_SIZE / 2,
    top: -DOT_SIZE / 2,
    width: DOT_SIZE,
    height: DOT_SIZE,
    borderRadius: DOT_SIZE,
    borderWidth: RIM,
  },
});
