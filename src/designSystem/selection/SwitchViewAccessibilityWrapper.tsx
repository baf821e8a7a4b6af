import type { PropsWithChildren } from 'react';
import { Pressable, View } from 'react-native';
import { isIos } from '@/platform/device';
import { onKeys } from '../inputs/onKeys';

type SwitchViewAccessibilityWrapperProps = PropsWithChildren<{
  isToggled: boolean;
  onPress: () => void;
  accessible?: boolean;
  disabled?: boolean;
  accessibilityRole?: 'switch' | 'checkbox';
  accessibilityLabel?: string;
  accessibilityHint?: string;
}>;

/** Makes a switch and what stands around it one switch for screen readers. */
export function SwitchViewAccessibilityWrapper({
  isToggled,
  onPress,
  accessible = true,
  disabled = false,
  accessibilityRole = 'switch',
  children,
  ...spoken
}: SwitchViewAccessibilityWrapperProps) {
  const state = {
    accessibilityRole,
    'aria-checked': isToggled,
    'aria-disabled': disabled,
  } as const;
  if (isIos) {
    return (
      <View {...spoken} {...state} accessible onAccessibilityTap={disabled ? undefined : onPress}>
        {children}
      </View>
    );
  }
  return (
    <Pressable
      {...spoken}
      {...state}
      accessible={accessible}
      disabled={disabled}
      onPress={onPress}
      {...(!disabled && onKeys({ ' ': onPress }))}
    >
      {children}
    </Pressable>
  );
}
