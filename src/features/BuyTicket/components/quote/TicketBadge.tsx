import { type ImageSourcePropType, StyleSheet, View } from 'react-native';
import { TintedImage, useTheme } from '@/designSystem';
import { fontMultiplierIsBelowThreshold } from '@/services/accessibility';

/** A product's picture. With large texts it gives its room to the words. */
export function TicketBadge({ icon, isGreyed }: { icon: ImageSourcePropType; isGreyed?: boolean }) {
  const { primary_01, disable_ui_01, ui_01 } = useTheme().colors;
  if (!fontMultiplierIsBelowThreshold(1.5)) return null;
  return (
    <View style={[styles.badge, { backgroundColor: isGreyed ? disable_ui_01 : primary_01 }]}>
      <TintedImage source={icon} size={22} color={ui_01} />
    </View>
  );
}

const styles = StyleSheet.create({
  badge: { width: 40, height: 40, borderRadius: 20, alignItems: 'center', justifyContent: 'center' },
});
