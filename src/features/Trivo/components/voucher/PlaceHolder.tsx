import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { spacing, useTheme } from '@/designSystem';

type Props = { containerStyle?: StyleProp<ViewStyle>; placeHolderStyle?: StyleProp<ViewStyle> };

/** A bar on the brand's colour that stands for what is still loading. */
export const PlaceHolder = ({ containerStyle, placeHolderStyle }: Props) => (
  <View style={[styles.container, containerStyle]}>
    <View style={[styles.bar, { backgroundColor: useTheme().colors.operation_text_02 }, placeHolderStyle]} />
  </View>
);

const styles = StyleSheet.create({
  container: { paddingTop: spacing['spacing-06'] },
  bar: { width: '100%', height: 26, borderRadius: 7, opacity: 0.3 },
});
