import { Image, StyleSheet, View } from 'react-native';
import { colorMap } from '@/designSystem';

const MARGIN = 2;

/** The provider's logos are drawn for a white ground, so they get one in the dark theme too. */
export const ProductLogo = ({ uri, size }: { uri?: string; size: number }) => (
  <View style={[styles.tile, { width: size + 2 * MARGIN, height: size + 2 * MARGIN }]} aria-hidden>
    {uri ? <Image source={{ uri }} style={styles.logo} resizeMode="contain" /> : null}
  </View>
);

const styles = StyleSheet.create({
  tile: { padding: MARGIN, borderRadius: 6, backgroundColor: colorMap.white },
  logo: { flex: 1 },
});
