import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { spacing } from '../theme/spacing';
import type { Theme } from '../theme/types';
import { type Themed, withTheme } from '../theme/withTheme';
import { fonts } from '../typography/fonts';
import { H13 } from '../typography/text';

export type TagLabelProps = {
  text: string;
  backgroundColor?: string;
  textColor?: string;
  accessibilityLabel?: string;
  accessibilityHint?: string;
  /** `tagItem` replaces the style of the box. */
  style?: { tagItem?: StyleProp<ViewStyle> };
};

const createStyles = ({ shadows }: Theme) =>
  StyleSheet.create({
    tagItem: {
      flexShrink: 1,
      alignItems: 'center',
      justifyContent: 'center',
      borderRadius: 3,
      ...shadows.shadow_01,
    },
    text: { marginHorizontal: spacing['spacing-05'], marginVertical: spacing['spacing-02'] },
  });

export const TagLabel = withTheme(createStyles, (props: TagLabelProps & Themed<typeof createStyles>) => {
  const { text, backgroundColor, textColor, accessibilityLabel, accessibilityHint, style, styles } = props;
  return (
    <View style={[style?.tagItem ?? styles.tagItem, { backgroundColor }]}>
      <H13
        fontFamily={fonts.book}
        fontWeight="700"
        color={textColor}
        accessibilityRole="text"
        accessibilityLabel={accessibilityLabel || text}
        accessibilityHint={accessibilityHint}
        style={styles.text}
      >
        {text}
      </H13>
    </View>
  );
});
