import { type ReactNode, useLayoutEffect, useRef } from 'react';
import {
  Pressable,
  type PressableProps,
  type StyleProp,
  StyleSheet,
  type ViewInstance,
  type ViewStyle,
} from 'react-native';
import { isWeb } from '@/platform/device';
import { spacing } from '../theme/spacing';
import { type Themed, withTheme } from '../theme/withTheme';
import { fonts } from '../typography/fonts';
import { H15 } from '../typography/text';
import { type ButtonType, buttonLooks } from './buttonColors';

/** A button says what it does: by its text, or by content that holds one. */
type Content = { text: string; children?: ReactNode } | { text?: string; children: ReactNode };

export type PlainButtonProps = Omit<PressableProps, 'children' | 'style' | 'disabled' | 'ref'> &
  Content & {
    type: ButtonType;
    disabled?: boolean;
    /** Leads to what a disabled button waits for. */
    onDisabledPress?: () => void;
    hidden?: boolean;
    style?: StyleProp<ViewStyle>;
    /** For content that doesn't speak for itself; `text` always does. */
    accessibilityLabel?: string;
  };

export const PlainButton = withTheme(buttonLooks, (props: PlainButtonProps & Themed<typeof buttonLooks>) => {
  const {
    type,
    text,
    children,
    disabled = false,
    onDisabledPress,
    onPress,
    hidden,
    style,
    accessibilityLabel,
    styles,
    theme,
    changeTheme,
    ...others
  } = props;
  const button = useRef<ViewInstance>(null);
  // A browser's `disabled` would take away the presses, and the focus.
  useLayoutEffect(() => {
    if (isWeb && onDisabledPress)
      (button.current as unknown as HTMLElement | null)?.setAttribute('aria-disabled', String(disabled));
  });

  const looks = styles[type];
  if (!looks) throw new Error(`${type} is not know as ButtonType`);
  if (hidden) return null;

  const lookOf = (pressed: boolean) => {
    if (disabled) return looks.disabled;
    return pressed ? looks.pressed : looks.normal;
  };
  return (
    <Pressable
      {...others}
      ref={button}
      role="button"
      aria-label={text || accessibilityLabel}
      aria-disabled={disabled}
      disabled={disabled && !onDisabledPress ? true : undefined}
      onPress={disabled ? onDisabledPress : onPress}
      style={({ pressed }) => [frame.button, lookOf(pressed).box, style]}
    >
      {({ pressed }) => (
        <>
          {children}
          {text ? (
            <H15 fontFamily={fonts.bold} color={lookOf(pressed).label} style={frame.label}>
              {text}
            </H15>
          ) : null}
        </>
      )}
    </Pressable>
  );
});

const frame = StyleSheet.create({
  button: {
    alignItems: 'center',
    justifyContent: 'center',
    minHeight: 44,
    marginBottom: spacing['spacing-05'],
    paddingHorizontal: spacing['spacing-05'],
    paddingVertical: spacing['spacing-03'],
    borderRadius: 5,
  },
  label: { maxWidth: '100%', textAlign: 'center' },
});
