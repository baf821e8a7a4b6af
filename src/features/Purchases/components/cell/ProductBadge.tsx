import { type ImageSourcePropType, StyleSheet, View } from 'react-native';
import { TintedImage, useTheme } from '@/designSystem';

type Props = { icon: ImageSourcePropType; size: number; color: string };

export const ProductBadge = ({ icon, size, color }: Props) => (
  <View style={[styles.badge, { width: size, height: size, borderRadius: size / 2, backgroundColor: color }]}>
    <TintedImage source={icon} size={size * 0.6} color={useTheme().colors.ui_01} />
  </View>
);

const styles = StyleSheet.create({ badge: { alignItems: 'center', justifyContent: 'center' } });
