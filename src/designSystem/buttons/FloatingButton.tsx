import { type ScrollViewProps, StyleSheet, type ViewStyle } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { fontScale, isWeb } from '@/platform/device';
import { useKeyboardShown } from '../inputs/useKeyboard';
import { spacing } from '../theme/spacing';
import { Button, type ButtonProps } from './Button';

export type FloatingButtonProps = ButtonProps & {
  /** Stands on the phone's bottom bar instead of behind it. */
  includeSafeArea?: boolean;
  disableOnKeyboard?: boolean;
};

/** The main action of a screen, kept at its lower edge. */
export function FloatingButton({
  includeSafeArea = true,
  disableOnKeyboard = true,
  hidden,
  style,
  ...props
}: FloatingButtonProps) {
  const insets = useSafeAreaInsets();
  const isKeyboardShown = useKeyboardShown();

  if (hidden || (disableOnKeyboard && isKeyboardShown)) return null;
  return (
    <Button {...props} style={[styles.floating, style, { bottom: includeSafeArea ? insets.bottom : 0 }]} />
  );
}

const ROOM_FOR_BUTTON = 80;

/** For the list that the button floats over: its end, and whatever takes the focus, scroll clear of it. */
export function clearOfFloatingButton(
  leastRoom = 0,
): Pick<ScrollViewProps, 'style' | 'contentContainerStyle'> {
  const room = Math.max(leastRoom, ROOM_FOR_BUTTON * fontScale());
  return {
    style: isWeb && ({ scrollPaddingBottom: room } as ViewStyle),
    contentContainerStyle: { paddingBottom: room },
  };
}

const styles = StyleSheet.create({
  floating: {
    position: 'absolute',
    left: spacing['spacing-05'],
    right: spacing['spacing-05'],
    paddingVertical: spacing['spacing-04'],
  },
});
