/*
 * Fills the place of a result list with a map and one or two prompts, chosen by which station is
 * still to be entered. Without a `searchField` it asks for both.
 */
import { Image, ScrollView, StyleSheet } from 'react-native';
import { clearOfFloatingButton, fonts, H15, spacing, useTheme } from '@/designSystem';
import type { LocationType } from '@/features/Sales/records/products';
import { translate } from '@/i18n/translate';

/**
 * Looked up by `themeName`, so each theme name needs its own image here.
 */
const maps = {
  light: require('@/assets/images/countryMapLight.png'),
  dark: require('@/assets/images/countryMapDark.png'),
};

/**
 * The entries are translation keys and serve as React keys too, so none may occur twice in one
 * list. 'BOTH' gives two paragraphs, the others one.
 */
const prompts = {
  BOTH: ['tickets.fromAndToMissingText1', 'tickets.fromAndToMissingText2'],
  DEPARTURE: ['tickets.departureMissing'],
  DESTINATION: ['tickets.destinationMissing'],
} as const;

/** Asks for the stations that are still missing. */
export function EmptySearchFields({ searchField = 'BOTH' }: { searchField?: LocationType | 'BOTH' }) {
  const { themeName, colors } = useTheme();
  // Stands last in the style array, so that its values win over those of `content`.
  const { contentContainerStyle: roomForButton } = clearOfFloatingButton();
  return (
    <ScrollView
      contentContainerStyle={[styles.content, roomForButton]}
      keyboardShouldPersistTaps="handled"
      tabIndex={0}
    >
      <Image source={maps[themeName]} resizeMode="contain" style={styles.map} aria-hidden />
      {prompts[searchField].map((prompt) => (
        <H15
          key={prompt}
          fontFamily={fonts.book}
          color={colors.text_02}
          maxFontSizeMultiplier={2}
          style={styles.text}
        >
          {translate(prompt)}
        </H15>
      ))}
    </ScrollView>
  );
}

const styles = StyleSheet.create({
  content: { alignItems: 'center', gap: spacing['spacing-04'], padding: spacing['spacing-06'] },
  map: { width: 210, height: 154 },
  text: { textAlign: 'center' },
});
