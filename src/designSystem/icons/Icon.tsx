import {
  type ImageSourcePropType,
  type StyleProp,
  StyleSheet,
  View,
  type ViewProps,
  type ViewStyle,
} from 'react-native';
import type { IconKey } from './IconKeys';
import { ClassMap, iconTable } from './iconTable';
import { TintedImage } from './TintedImage';

export type IconProps = Omit<ViewProps, 'style'> & {
  name: IconKey | Lowercase<IconKey>;
  size?: number;
  color?: string;
  /** Replaces the icon's own image. */
  source?: ImageSourcePropType;
  /** Without the circle behind icons of means of transport. */
  flat?: boolean;
  styles?: StyleProp<ViewStyle>;
};

export function Icon({
  name,
  size,
  color,
  source,
  flat,
  styles: extraStyles,
  accessibilityLabel,
  accessibilityHint,
  ...others
}: IconProps) {
  const icon = iconTable[name.toUpperCase() as IconKey];
  return (
    <View {...others} style={[{ backgroundColor: ClassMap[name] }, !flat && styles.circle, extraStyles]}>
      <TintedImage
        source={source ?? icon.source}
        size={size || icon.size}
        color={color || icon.color}
        accessibilityLabel={accessibilityLabel}
        accessibilityHint={accessibilityHint}
      />
    </View>
  );
}

const styles = StyleSheet.create({
  circle: { width: 20, height: 20, borderRadius: 10, alignItems: 'center', justifyContent: 'center' },
});
