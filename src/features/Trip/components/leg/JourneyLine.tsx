import { StyleSheet, View } from 'react-native';
import { dimensions, Icon, type Theme, useTheme } from '@/designSystem';
import { JourneyType, LocationClass } from '@/features/RoutePlanner/records';
import { getIconColorOn, getJourneyColor, getJourneyIcon } from '@/features/RoutePlanner/rules/legLook';
import { getPlaceLook } from '../../rules/placeLook';
import { getRowLayout, MARKER_GAP, MARKER_WIDTH, type RowProps } from './row';

const LINE_WIDTH = 3;

const colorOf = ({ journey, location }: RowProps, theme: Theme) =>
  getJourneyColor(journey, theme, location) ?? theme.colors.train_color_01;

function Vehicle(row: RowProps) {
  const theme = useTheme();
  const backgroundColor = colorOf(row, theme);
  return (
    <Icon
      name={getJourneyIcon(row.journey)}
      size={18}
      color={getIconColorOn(backgroundColor, theme)}
      flat
      styles={[styles.square, { backgroundColor }]}
    />
  );
}

function Circle(row: RowProps) {
  const theme = useTheme();
  const size = row.location.class === LocationClass.STOP ? dimensions.stopSize : dimensions.stationSize;
  const borderColor = getPlaceLook(row.location, colorOf(row, theme), theme).color;
  const backgroundColor = theme.colors.ui_01;
  return <View style={[styles.circle, { width: size, height: size, borderColor, backgroundColor }]} />;
}

/** The means of transport where a leg begins, a circle everywhere else. */
export const JourneyMarker = (row: RowProps) => (
  <View style={[styles.marker, { height: getRowLayout().firstLineHeight }]}>
    {row.location.class === LocationClass.DEPARTURE ? <Vehicle {...row} /> : <Circle {...row} />}
  </View>
);

function dotsOf({ journey, location }: RowProps, { colors }: Theme) {
  if (location.class === LocationClass.DESTINATION) return colors.text_input_line_01;
  return journey.type === JourneyType.WALK ? colors.walk_color_01 : undefined;
}

/** Runs behind a row, from its marker to the next row's. It is dotted where the traveller is on foot. */
export function JourneyLine(row: RowProps) {
  const theme = useTheme();
  const { timeWidth, firstLineHeight } = getRowLayout();
  const half = firstLineHeight / 2;
  const place = { top: half, bottom: -half, left: timeWidth + (MARKER_WIDTH - LINE_WIDTH) / 2 };
  const dotColor = dotsOf(row, theme);
  return (
    <View style={[styles.line, place, !dotColor && { backgroundColor: colorOf(row, theme) }]}>
      {dotColor ? <View style={[styles.dots, { borderColor: dotColor }]} /> : null}
    </View>
  );
}

const styles = StyleSheet.create({
  marker: { width: MARKER_WIDTH, marginRight: MARKER_GAP, alignItems: 'center', justifyContent: 'center' },
  square: {
    width: MARKER_WIDTH,
    height: MARKER_WIDTH,
    borderRadius: 6,
    alignItems: 'center',
    justifyContent: 'center',
  },
  circle: { borderWidth: LINE_WIDTH, borderRadius: dimensions.stationSize / 2 },
  line: { position: 'absolute', width: LINE_WIDTH, overflow: 'hidden' },
  // Phones dot a border only all the way round: the line shows one side of such a box.
  dots: { flex: 1, width: MARKER_WIDTH, borderWidth: LINE_WIDTH, borderStyle: 'dotted' },
});
