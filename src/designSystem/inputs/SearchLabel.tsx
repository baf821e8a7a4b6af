import { Pressable, StyleSheet, View } from 'react-native';
import { screenHeight } from '@/platform/device';
import { TintedImage } from '../icons/TintedImage';
import { spacing } from '../theme/spacing';
import { useTheme } from '../theme/ThemeContext';
import { fonts } from '../typography/fonts';
import { H17 } from '../typography/text';

const isTallScreen = screenHeight() > 667;

/** Looks like a search field and opens one. */
export function SearchLabel({ text, onPress }: { text: string; onPress: () => void }) {
  const { themeName, colors } = useTheme();
  const backgroundColor = themeName === 'dark' ? colors.text_input_nav_ui : colors.ui_02;
  return (
    <Pressable
      style={[styles.label, { backgroundColor }]}
      onPress={onPress}
      accessible={false}
      aria-hidden
      tabIndex={-1}
    >
      <View style={styles.icon}>
        <TintedImage
          source={require('@/assets/icons/search.png')}
          size={isTallScreen ? 24 : 16}
          color={colors.text_01}
        />
      </View>
      <H17
        style={styles.text}
        fontFamily={fonts.book}
        color={colors.text_01}
        maxFontSizeMultiplier={1.2}
        numberOfLines={1}
      >
        {text}
      </H17>
    </Pressable>
  );
}

const styles = StyleSheet.create({
  label: {
    height: isTallScreen ? spacing['spacing-09'] : 36,
    marginHorizontal: 24,
    flexDirection: 'row',
    alignItems: 'center',
    borderRadius: 5,
  },
  icon: { flex: 1, alignItems: 'center' },
  text: { flex: 6 },
});
