/*
 * Fades in a centred text box with a small triangle on top, after half a second.
 */
import { StyleSheet, View } from 'react-native';
import { FadeInView } from '@/designSystem/status/FadeInView';
import { spacing } from '@/designSystem/theme/spacing';
import { H15 } from '@/designSystem/typography/text';

/**
 * Shared by tip and body, so that they read as one shape.
 */
const green = '#20A27F';

/** A balloon that points at what stands above it. */
export const Tooltip = ({ text }: { text: string }) => (
  <FadeInView delay={500} style={styles.tooltip}>
    <View style={styles.tip} />
    <H15 style={styles.body}>{text}</H15>
  </FadeInView>
);

/**
 * The tip has no content, only borders: two clear sides of 20 and a coloured base leave a triangle
 * 40 wide and 10 high.
 */
const styles = StyleSheet.create({
  tooltip: { alignSelf: 'center', width: '50%', marginVertical: spacing['spacing-03'] },
  tip: {
    alignSelf: 'center',
    borderColor: 'transparent',
    borderLeftWidth: 20,
    borderRightWidth: 20,
    borderBottomWidth: 10,
    borderBottomColor: green,
  },
  body: { padding: 10, textAlign: 'center', backgroundColor: green },
});
