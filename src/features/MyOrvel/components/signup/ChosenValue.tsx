import { type ImageSourcePropType, StyleSheet, View } from 'react-native';
import { fonts, H17, spacing, TintedImage, useTheme } from '@/designSystem';

type ChosenValueProps = { text: string; icon: ImageSourcePropType; isDimmed: boolean };

/** What a row shows of a value that is picked, not typed. */
export function ChosenValue({ text, icon, isDimmed }: ChosenValueProps) {
  const { text_01, text_02 } = useTheme().colors;
  return (
    <View style={styles.line}>
      <H17 style={styles.text} fontFamily={fonts.book} color={isDimmed ? text_02 : text_01}>
        {text}
      </H17>
      <TintedImage source={icon} size={18} color={text_02} />
    </View>
  );
}

const styles = StyleSheet.create({
  line: { minHeight: 44, flexDirection: 'row', alignItems: 'center', gap: spacing['spacing-03'] },
  text: { flex: 1 },
});
