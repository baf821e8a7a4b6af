/*
 * Draws a heading with a plus button at its right end and hands each press to the caller, keeping
 * no state of its own. The title may grow to 1.5 times its size at most, so large system fonts do
 * not crowd out the button.
 */
import { Pressable, StyleSheet, View } from 'react-native';
import { PlusIcon } from '@/designSystem/icons/PlusIcon';
import { spacing } from '@/designSystem/theme/spacing';
import { useTheme } from '@/designSystem/theme/ThemeContext';
import { fonts } from '@/designSystem/typography/fonts';
import { H17 } from '@/designSystem/typography/text';
import { translate } from '@/i18n/translate';
import { MARGIN_TOUCH_TABLE } from '../rules/tableLayout';

/** The heading of the tiles, with the button that adds one. */
export function AddLocationRow({ onPress }: { onPress: () => void }) {
  // Read while rendering, so the row follows a change of theme.
  const { text_01, primary_01 } = useTheme().colors;
  return (
    <View style={styles.row}>
      <H17
        fontFamily={fonts.medium}
        color={text_01}
        style={styles.title}
        maxFontSizeMultiplier={1.5}
        accessibilityRole="header"
        accessibilityLabel={translate('home.accessibility.favoriteLocationsLabel')}
      >
        {translate('home.favoriteLocations')}
      </H17>
      <Pressable
        style={({ pressed }) => [styles.button, pressed && styles.pressed]}
        onPress={onPress}
        accessibilityRole="button"
        accessibilityLabel={translate('home.accessibility.addFavoriteButtonLabel')}
      >
        <PlusIcon color={primary_01} size={18} thickness={2} />
      </Pressable>
    </View>
  );
}

/**
 * The title takes all the free width, which pushes the button to the edge. An 18 point plus
 * centred in a 48 point button leaves 15 points on each side, so a change to the button's size
 * also moves the plus.
 */
const styles = StyleSheet.create({
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    paddingTop: spacing['spacing-02'],
    paddingLeft: MARGIN_TOUCH_TABLE,
    // The plus stands over the dots of the tiles.
    paddingRight: spacing['spacing-05'],
  },
  title: { flex: 1 },
  button: { width: 48, height: 48, alignItems: 'center', justifyContent: 'center' },
  pressed: { opacity: 0.5 },
});
