import { StyleSheet } from 'react-native';
import { Button, fonts, H16, spacing, TintedImage, useTheme } from '@/designSystem';

type Props = { count: number; title: string; isOpen: boolean; onPress?: () => void };

/** Opens and closes what it counts. */
export function CountedToggle({ count, title, isOpen, onPress }: Props) {
  const { interactive_03, primary_01 } = useTheme().colors;
  return (
    <Button type="tertiary" style={styles.button} onPress={onPress} aria-expanded={isOpen}>
      <H16 style={styles.label} fontFamily={fonts.bold} color={primary_01}>
        <H16 fontFamily={fonts.bold} color={interactive_03}>{`${count}  `}</H16>
        {title}
      </H16>
      <TintedImage
        source={isOpen ? require('@/assets/icons/arrow-up.png') : require('@/assets/icons/arrow-down.png')}
        size={12}
        color={primary_01}
      />
    </Button>
  );
}

const styles = StyleSheet.create({
  button: { flexDirection: 'row', gap: spacing['spacing-03'], marginBottom: 0 },
  label: { flexShrink: 1, textAlign: 'center' },
});
