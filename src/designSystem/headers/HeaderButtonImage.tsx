import { type ImageSourcePropType, StyleSheet, View } from 'react-native';
import { TintedImage } from '../icons/TintedImage';
import { useTheme } from '../theme/ThemeContext';

/** What stands in a header's button; the button around it carries the spoken label. */
function HeaderButtonImage({ source }: { source: ImageSourcePropType }) {
  const { operation_text_01 } = useTheme().colors;
  return (
    <View style={styles.row}>
      <TintedImage source={source} size={20} color={operation_text_01} />
    </View>
  );
}

export const HeaderBackButton = () => <HeaderButtonImage source={require('@/assets/icons/back-arrow.png')} />;
export const HeaderDeleteButton = () => <HeaderButtonImage source={require('@/assets/icons/bin.png')} />;
export const HeaderCloseButton = () => <HeaderButtonImage source={require('@/assets/icons/close.png')} />;

const styles = StyleSheet.create({
  // In line with what stands on the page below.
  row: { flexDirection: 'row', alignItems: 'center', paddingHorizontal: 6 },
});
