import { Image, type ImageSourcePropType, StyleSheet, View } from 'react-native';
import { fonts, H16, spacing, useTheme } from '@/designSystem';
import { fontMultiplierIsBelowThreshold } from '@/services/accessibility';
import { DotsSeparatorRow } from '../DotsSeparatorRow';
import { ProductBadge } from './ProductBadge';

type Props = { title: string; isActive: boolean } & (
  | { iconImg: ImageSourcePropType; isBase64Icon?: false }
  /** A partner's own picture, a PNG. */
  | { iconImg: string; isBase64Icon: true }
);

/** The name of a product over its cell. */
export function PurchaseCellTitle({ title, isActive, ...icon }: Props) {
  const { primary_01, text_03 } = useTheme().colors;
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
          <ProductBadge icon={icon.iconImg} size={24} color={color} />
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
  picture: { width: 40, height: 40 },
  title: { flexShrink: 1 },
});
