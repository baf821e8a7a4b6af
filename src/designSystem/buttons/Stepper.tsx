import { useLayoutEffect, useRef } from 'react';
import { Pressable, StyleSheet, View, type ViewInstance } from 'react-native';
import { translate } from '@/i18n/translate';
import { isWeb } from '@/platform/device';
import { useAnnouncementOfChange } from '@/services/accessibility';
import { HapticEvents, triggerHaptic } from '@/services/haptics';
import { MinusIcon, PlusIcon } from '../icons/PlusIcon';
import { SpokenAs } from '../selection/SpokenAs';
import { spacing } from '../theme/spacing';
import { useTheme } from '../theme/ThemeContext';
import { fonts } from '../typography/fonts';
import { H15 } from '../typography/text';

type Spoken = { accessibilityLabel: string; accessibilityHint: string };

export type StepperProps = {
  value: number;
  minValue: number;
  maxValue: number;
  stepValue?: number;
  disabled?: boolean;
  onIncrement: (value: number) => void;
  onDecrement: (value: number) => void;
  onIncrementDisabledPressed?: () => void;
  onDecrementDisabledPressed?: () => void;
  accessible?: boolean;
  a11y: { increment: Spoken; decrement: Spoken };
};

export function Stepper({
  value,
  minValue,
  maxValue,
  stepValue = 1,
  disabled = false,
  onIncrement,
  onDecrement,
  onIncrementDisabledPressed,
  onDecrementDisabledPressed,
  accessible = true,
  a11y,
}: StepperProps) {
  const { colors } = useTheme();
  const spokenCount = `${translate('purchases.accessibility.ticketQuantity')} ${value}`;
  useAnnouncementOfChange(spokenCount);
  return (
    <View style={styles.row}>
      <SpokenAs text={spokenCount}>
        <H15 fontFamily={fonts.book} color={colors.text_01} style={styles.count}>
          {value}
        </H15>
      </SpokenAs>
      <View>
        <StepButton
          Icon={PlusIcon}
          isActive={value < maxValue && !disabled}
          onPress={() => onIncrement(value + stepValue)}
          onInactivePress={onIncrementDisabledPressed}
          accessible={accessible}
          spoken={a11y.increment}
        />
        <StepButton
          Icon={MinusIcon}
          isActive={value > minValue && !disabled}
          onPress={() => onDecrement(value - stepValue)}
          onInactivePress={onDecrementDisabledPressed}
          accessible={accessible}
          spoken={a11y.decrement}
          testID="purchase.products.list.item.decreaseCount"
        />
      </View>
    </View>
  );
}

type StepButtonProps = {
  Icon: typeof PlusIcon;
  isActive: boolean;
  onPress: () => void;
  /** An inactive button still tells of presses, so that the screen can say why it is. */
  onInactivePress?: () => void;
  accessible: boolean;
  spoken: Spoken;
  testID?: string;
};

function StepButton({
  Icon,
  isActive,
  onPress,
  onInactivePress,
  accessible,
  spoken,
  testID,
}: StepButtonProps) {
  const { colors } = useTheme();
  const button = useRef<ViewInstance>(null);
  // A browser's `disabled` would take away the presses, and the focus of whoever has just counted down to none.
  useLayoutEffect(() => {
    if (isWeb) (button.current as unknown as HTMLElement).setAttribute('aria-disabled', String(!isActive));
  }, [isActive]);

  const press = () => {
    triggerHaptic(HapticEvents.STEPPER);
    onPress();
  };
  return (
    <Pressable
      ref={button}
      role="button"
      accessible={accessible}
      aria-label={spoken.accessibilityLabel}
      // The new number is already said. A browser would also say a hint that has changed.
      accessibilityHint={isWeb ? undefined : spoken.accessibilityHint}
      testID={testID}
      onPress={isActive ? press : onInactivePress}
      style={({ pressed }) => [styles.button, pressed && isActive && styles.pressed]}
    >
      <Icon size={16} thickness={3} color={isActive ? colors.notification_badge_01 : colors.text_03} />
    </Pressable>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', marginRight: spacing['spacing-05'] },
  count: { minWidth: spacing['spacing-06'], textAlign: 'center' },
  button: { width: 48, height: 44, alignItems: 'center', justifyContent: 'center' },
  pressed: { opacity: 0.8 },
});
