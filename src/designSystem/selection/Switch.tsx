import { type Ref, useImperativeHandle } from 'react';
import type { SwitchProps as PlatformSwitchProps } from 'react-native';
import { isIos, isWeb } from '@/platform/device';
import { useTheme } from '../theme/ThemeContext';
import { passedOver } from './passedOver';
import { SwitchControl } from './SwitchControl';
import { SwitchViewAccessibilityWrapper } from './SwitchViewAccessibilityWrapper';

export type SwitchHandle = { toggleElement: () => void };

export type SwitchProps = Omit<PlatformSwitchProps, 'ref' | 'value' | 'onValueChange'> & {
  ref?: Ref<SwitchHandle>;
  value: boolean;
  onValueChange: (value: boolean) => void;
  disabled?: boolean;
  /** Makes the switch an element of its own for screen readers; leave it out where the row around is one. */
  accessible?: boolean;
};

export function Switch({
  ref,
  value,
  onValueChange,
  disabled = false,
  accessible = false,
  importantForAccessibility = 'yes',
  ...others
}: SwitchProps) {
  const { colors } = useTheme();
  const toggleElement = () => {
    if (!disabled) onValueChange(!value);
  };
  useImperativeHandle(ref, () => ({ toggleElement }));

  const thumbWhenNotIos = value && !disabled ? colors.primary_01 : '#F1F1F1';
  const trackOn = isIos ? colors.switch_active_01_ios : `${colors.primary_01}60`;
  const trackColor = disabled
    ? { true: colors.text_04, false: colors.text_04 }
    : { true: trackOn, false: colors.text_input_line_01 };

  const control = (
    <SwitchControl
      {...others}
      {...passedOver({
        ...others,
        importantForAccessibility: accessible && isWeb ? 'no' : importantForAccessibility,
      })}
      value={value}
      onValueChange={onValueChange}
      disabled={disabled}
      thumbColor={isIos ? colors.inverse_01 : thumbWhenNotIos}
      trackColor={trackColor}
      ios_backgroundColor={value ? trackColor.true : trackColor.false}
      accessibilityRole="switch"
      aria-checked={value}
      importantForAccessibility={importantForAccessibility}
    />
  );

  if (!accessible) return control;
  return (
    <SwitchViewAccessibilityWrapper
      isToggled={value}
      onPress={toggleElement}
      disabled={disabled}
      {...spoken(others)}
    >
      {control}
    </SwitchViewAccessibilityWrapper>
  );
}

const spoken = ({ accessibilityLabel, accessibilityHint }: Partial<SwitchProps>) => ({
  accessibilityLabel,
  accessibilityHint,
});
