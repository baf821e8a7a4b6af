import { type ScrollViewProps, StyleSheet, View, type ViewStyle } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { fontScale, isWeb } from '@/platform/device';
import { useKeyboardShown } from '../inputs/useKeyboard';
import { Faded } from '../places/Faded';
import { useGround } from '../theme/Ground';
import { spacing } from '../theme/spacing';
import { Button, type ButtonProps } from './Button';

export type FloatingButtonProps = ButtonProps & {
  /** Stands on the phone's bottom bar instead of behind it. */
  includeSafeArea?: boolean;
  disableOnKeyboard?: boolean;
};

/** The main action of a screen, kept at its lower edge, where what lies under it fades out. */
export function FloatingButton({
  includeSafeArea = true,
  disableOnKeyboard = true,
  hidden,
  style,
  ...props
}: FloatingButtonProps) {
  const insets = useSafeAreaInsets();
  const ground = useGround();
  const isKeyboardShown = useKeyboardShown();

  if (hidden || (disableOnKeyboard && isKeyboardShown)) return null;
  return (
    <View style={styles.floating}>
      <Faded height={FADE} color={ground} style={styles.fade} />
      <View
        style={[
          styles.ground,
          { backgroundColor: ground },
          includeSafeArea && { paddingBottom: insets.bottom },
        ]}
      >
        <Button {...props} style={[styles.button, style]} />
      </View>
    </View>
  );
}

const FADE = 8;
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
  floating: { position: 'absolute', left: 0, right: 0, bottom: 0, pointerEvents: 'box-none' },
  // What shows through it can be pressed.
  fade: { height: FADE, pointerEvents: 'none' },
  ground: { paddingTop: spacing['spacing-04'], paddingHorizontal: spacing['spacing-05'] },
  button: { paddingVertical: spacing['spacing-04'] },
});
