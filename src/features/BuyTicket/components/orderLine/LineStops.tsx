/*
 * Draws two stop names under each other, joined by a vertical line between two circles, and has
 * them spoken as one sentence. Each stop draws its own half of the joining line, so the halves
 * meet whatever the height of the names.
 */
import { StyleSheet, View } from 'react-native';
import { fonts, H14, spacing, useTheme } from '@/designSystem';
import { SpokenAs } from '@/designSystem/selection/SpokenAs';
import { translate } from '@/i18n/translate';

/**
 * Both are needed: with one missing or empty, nothing is drawn.
 */
type Props = { departure?: string; destination?: string };

/** The two stops between which a ticket is valid. Nothing for what holds on a whole network. */
export function LineStops({ departure, destination }: Props) {
  const color = useTheme().colors.operation_text_01;
  if (!departure || !destination) return null;
  const from = `${translate('checkout.accessibility.travelingFrom')} ${departure}`;
  const to = `${translate('checkout.accessibility.travelingTo')} ${destination}`;

  // Every stop has a track above and below its circle, but only the one facing the other stop is
  // coloured. The departure gets a filled circle with the coloured track below, the destination a
  // hollow circle with it above. The uncoloured track still takes up space, which keeps the circle
  // centred beside its name.
  const stop = (name: string, isFirst: boolean) => (
    <View style={styles.stop}>
      <View style={styles.marker}>
        <View style={[styles.track, !isFirst && { backgroundColor: color }]} />
        <View style={[styles.circle, { borderColor: color }, isFirst && { backgroundColor: color }]} />
        <View style={[styles.track, isFirst && { backgroundColor: color }]} />
      </View>
      <H14 fontFamily={fonts.book} color={color} style={styles.name}>
        {name}
      </H14>
    </View>
  );

  // Replaces the separate names with "from" and "to" phrases, since the circles that show the
  // direction can't be heard.
  return (
    <SpokenAs style={styles.stops} text={`${from} ${to}`}>
      {stop(departure, true)}
      {stop(destination, false)}
    </SpokenAs>
  );
}

const styles = StyleSheet.create({
  stops: { marginTop: spacing['spacing-02'] },
  stop: { flexDirection: 'row', gap: spacing['spacing-03'] },
  marker: { alignItems: 'center' },
  circle: { width: 16, height: 16, borderRadius: 8, borderWidth: 2 },
  // Half of the line between the circles. It grows with the name beside it.
  track: { flexGrow: 1, width: 2, height: 4 },
  name: { flex: 1, alignSelf: 'center' },
});
