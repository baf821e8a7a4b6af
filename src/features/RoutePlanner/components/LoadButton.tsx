import { Pressable, StyleSheet } from 'react-native';
import { fonts, H13, Icon, type IconKey, Spinner, spacing, useTheme } from '@/designSystem';

export const LOAD_BUTTON_HEIGHT = 50;

type Props = {
  text: string;
  icon: IconKey;
  onPress: () => void;
  /** The button stays, and with it the focus of keyboards and screen readers. */
  isLoading?: boolean;
  disabled?: boolean;
  testID?: string;
};

/** Asks for more of a list, above it or below it. */
export function LoadButton({ text, icon, onPress, isLoading = false, disabled = false, testID }: Props) {
  const { primary_01 } = useTheme().colors;
  return (
    <Pressable
      style={({ pressed }) => [styles.button, pressed && styles.pressed, disabled && styles.disabled]}
      onPress={isLoading ? undefined : onPress}
      disabled={disabled}
      accessibilityRole="button"
      accessibilityLabel={text}
      aria-busy={isLoading}
      testID={testID}
    >
      {isLoading ? (
        <Spinner />
      ) : (
        <>
          <Icon name={icon} size={12} color={primary_01} flat />
          <H13 fontFamily={fonts.book} color={primary_01}>
            {text}
          </H13>
        </>
      )}
    </Pressable>
  );
}

const styles = StyleSheet.create({
  button: {
    minHeight: LOAD_BUTTON_HEIGHT,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    gap: spacing['spacing-03'],
  },
  pressed: { opacity: 0.8 },
  disabled: { opacity: 0.5 },
});
