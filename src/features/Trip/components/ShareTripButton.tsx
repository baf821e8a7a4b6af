import { Pressable, StyleSheet } from 'react-native';
import { GlyphIcon, useTheme } from '@/designSystem';
import type { Trip } from '@/features/RoutePlanner/records';
import { translate } from '@/i18n/translate';

type Props = { trip?: Trip | null; onShare: (trip: Trip) => void };

export const ShareTripButton = ({ trip, onShare }: Props) => (
  <Pressable
    role="button"
    aria-label={translate('routeplanner.share.accessibility.share')}
    disabled={!trip}
    onPress={() => trip && onShare(trip)}
    style={[styles.button, !trip && styles.disabled]}
  >
    <GlyphIcon name="share" size={24} color={useTheme().colors.inverse_01} />
  </Pressable>
);

const styles = StyleSheet.create({
  button: { width: 44, height: 44, alignItems: 'center', justifyContent: 'center' },
  disabled: { opacity: 0.5 },
});
