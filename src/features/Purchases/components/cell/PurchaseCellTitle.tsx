import { Image, type ImageSourcePropType, StyleSheet, View } from 'react-native';
import { fonts, H16, spacing, TintedImage, useTheme } from '@/designSystem';
import { fontMultiplierIsBelowThreshold } from '@/services/accessibility';
import { DotsSeparatorRow } from '../DotsSeparatorRow';

type Props = { title: string; isActive: boolean } & (
  | { iconImg: ImageSourcePropType; isBase64Icon?: false }
  /** A partner's own picture, a PNG. */
  | { iconImg: string; isBase64Icon: true }
);

/** The name of a product over its cell. */
export function PurchaseCellTitle({ title, isActive, ...icon }: Props) {
  const { primary_01, text_03, ui_01 } = useTheme().colors;
  const color = isActive ? primary_01 : text_03;
  return (
    <View style={styles.block}>
      <View style={styles.row}>
        {icon.isBase64Icon ? (
          <Image
            source={{ uri: `data:image/png;base64,${icon.iconImg}` }}
            style={styles.picture}
            resizeMode="contain"
            accessible={false}
            accessibilityIgnoresInvertColors
          />
        ) : (
          <View style={[styles.badge, { backgroundColor: color }]}>
            <TintedImage source={icon.iconImg} size={14} color={ui_01} />
          </View>
        )}
        <H16
          style={styles.title}
          fontFamily={fonts.bold}
          color={color}
          numberOfLines={fontMultiplierIsBelowThreshold(1.5) ? 1 : undefined}
          accessibilityRole="header"
          aria-level={2}
        >
          {title}
        </H16>
      </View>
      <DotsSeparatorRow color={color} />
    </View>
  );
}

const styles = StyleSheet.create({
  block: { gap: spacing['spacing-04'] },
  row: { flexDirection: 'row', alignItems: 'center', gap: spacing['spacing-03'] },
  badge: { width: 24, height: 24, borderRadius: 12, alignItems: 'center', justifyContent: 'center' },
  picture: { width: 40, height: 40 },
  title: { flexShrink: 1 },
});
