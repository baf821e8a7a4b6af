/*
 * A section of contact details is drawn as a heading and one link for each line of its value. The
 * section has a single handler for all its lines and tells them apart by their index.
 */
import { StyleSheet, View } from 'react-native';
import { fonts, H13, H15, H17, spacing, useTheme } from '@/designSystem';
import { onKeys } from '@/designSystem/inputs/onKeys';
import { Cell } from '../Cell';

export type ContactSection = {
  type: string;
  title: string;
  subTitle?: string;
  hidden?: boolean;
  /** A line each. */
  value: readonly string[];
  /**
   * Gets the index in the value list: with two lines, a press on the second calls it with 1.
   */
  onPress: (line: number) => void;
};

/**
 * Each text is also its row's React key, so the lines of a section must differ. The Enter key does
 * the same as a press.
 */
export function ContactUsListItem({ title, subTitle, hidden, value, onPress }: ContactSection) {
  const { colors } = useTheme();
  if (hidden) return null;
  return (
    <View style={styles.section}>
      <View style={styles.heading}>
        <H15 fontFamily={fonts.bold} color={colors.text_01} accessibilityRole="header" aria-level={2}>
          {title}
        </H15>
        {subTitle ? <H13 color={colors.text_03}>{subTitle}</H13> : null}
      </View>
      {value.map((text, line) => (
        <Cell
          key={text}
          isFirst={line === 0}
          onPress={() => onPress(line)}
          {...onKeys({ Enter: () => onPress(line) })}
          accessibilityRole="link"
          accessibilityLabel={text}
        >
          <H17 style={styles.line} color={colors.link_01}>
            {text}
          </H17>
        </Cell>
      ))}
    </View>
  );
}

const styles = StyleSheet.create({
  section: { marginBottom: spacing['spacing-06'] },
  heading: {
    gap: spacing['spacing-01'],
    paddingHorizontal: spacing['spacing-05'],
    paddingBottom: spacing['spacing-03'],
  },
  line: { flex: 1 },
});
