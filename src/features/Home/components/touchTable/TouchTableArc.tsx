import { type PropsWithChildren, useLayoutEffect, useState } from 'react';
import { Animated, StyleSheet, View } from 'react-native';
import { Path, Svg } from '@/designSystem/icons/svg';
import { useTheme } from '@/designSystem/theme/ThemeContext';
import type { Point } from '../../records';

/** Dots and line stand on the colour of the page: a touched tile is as dark, or as light, as they are. */
const RIM = 2;
const ARC_DOT_SIZE = 30;
const DOT_SIZE = ARC_DOT_SIZE / 2 + 2 * RIM;
const dotColors = { light: '#0E2D43', dark: '#86B7D4' };

type LineProps = { startDotPosition: Point; endDotPosition: Animated.ValueXY; strokeLineWidth?: number };

/** A line that is not shown still follows its end. */
type TouchTableArcProps = LineProps & { isShowArc?: boolean };

const getArcPathForDot = (dotColor: string, rimColor: string) => [
  styles.dot,
  { backgroundColor: dotColor, borderColor: rimColor },
];

const getArcPathForLine = (from: Point, to: Point) =>
  `M${Math.round(from.x)} ${Math.round(from.y)}L${Math.round(to.x)} ${Math.round(to.y)}`;

/** The dotted line over the tiles, with a dot at each end. Its children ride on the end that moves. */
export function TouchTableArc({
  isShowArc = true,
  children,
  ...line
}: PropsWithChildren<TouchTableArcProps>) {
  const { startDotPosition: start, endDotPosition: end } = line;
  const { themeName, colors } = useTheme();
  const dot = getArcPathForDot(dotColors[themeName], colors.ui_01);
  return (
    <View style={[styles.surface, !isShowArc && styles.hidden]} aria-hidden testID="touchtable.arc">
      <DottedLine {...line} />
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
function DottedLine({ startDotPosition: start, endDotPosition: end, strokeLineWidth = 4 }: LineProps) {
  const { text_02, ui_01 } = useTheme().colors;
  const [point, setEnd] = useState(start);
  useLayoutEffect(() => {
    const listener = end.addListener(setEnd);
    return () => end.removeListener(listener);
  }, [end]);

  const line = { d: getArcPathForLine(start, point), strokeWidth: strokeLineWidth };
  return (
    <Svg width="100%" height="100%">
      <Path {...line} stroke={ui_01} />
      <Path {...line} stroke={text_02} strokeDasharray="1 2" />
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
