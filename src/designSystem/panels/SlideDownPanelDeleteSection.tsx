import { Pressable, StyleSheet, View } from 'react-native';
import { fontMultiplierIsBelowThreshold } from '@/services/accessibility';
import { GlyphIcon } from '../icons/GlyphIcon';
import { spacing } from '../theme/spacing';
import { useTheme } from '../theme/ThemeContext';
import { fonts } from '../typography/fonts';
import { H14 } from '../typography/text';

type SlideDownPanelDeleteSectionProps = {
  onDeletePress?: () => void;
  deleteText?: string;
  onEditPress?: () => void;
  editText?: string;
};

/** The actions of a panel that offers to delete or edit something. */
export function SlideDownPanelDeleteSection({
  onDeletePress,
  deleteText,
  onEditPress,
  editText,
}: SlideDownPanelDeleteSectionProps) {
  return (
    <View style={styles.section}>
      {onDeletePress && deleteText ? <Action glyph="bin" text={deleteText} onPress={onDeletePress} /> : null}
      {onEditPress && editText ? (
        <View style={styles.lastAction}>
          <Action glyph="edit" text={editText} onPress={onEditPress} />
        </View>
      ) : null}
    </View>
  );
}

function Action({ glyph, text, onPress }: { glyph: 'bin' | 'edit'; text: string; onPress: () => void }) {
  const { text_01 } = useTheme().colors;
  return (
    <Pressable
      style={styles.action}
      onPress={onPress}
      accessibilityRole="button"
      accessibilityLabel={text}
      accessibilityHint=""
    >
      {fontMultiplierIsBelowThreshold(1.7) ? <GlyphIcon name={glyph} size={17} color={text_01} /> : null}
      <H14 fontFamily={fonts.book} color={text_01} style={styles.text}>
        {text}
      </H14>
    </Pressable>
  );
}

const styles = StyleSheet.create({
  section: { marginBottom: spacing['spacing-05'], paddingHorizontal: spacing['spacing-05'] },
  lastAction: { marginBottom: spacing['spacing-08'] },
  action: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 20,
    minHeight: 44,
    paddingVertical: spacing['spacing-03'],
  },
  text: { flexShrink: 1 },
});
