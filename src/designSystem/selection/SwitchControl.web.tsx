import { Pressable, StyleSheet, type SwitchProps, View, type ViewStyle } from 'react-native';
import { onKeys } from '../inputs/onKeys';
import { TouchArea } from '../inputs/TouchArea';

const gliding = { transitionProperty: 'transform', transitionDuration: '120ms' } as ViewStyle;

/** The browser's counterpart of the phone's switch. */
export function SwitchControl({
  value = false,
  onValueChange,
  disabled = false,
  thumbColor,
  trackColor,
  ios_backgroundColor: _,
  style,
  ...others
}: SwitchProps) {
  const toggle = () => onValueChange?.(!value);
  const picture = (
    <>
      <View
        style={[
          styles.track,
          { backgroundColor: (value ? trackColor?.true : trackColor?.false) ?? undefined },
        ]}
      />
      <View style={[styles.thumb, gliding, value && styles.on, { backgroundColor: thumbColor }]} />
    </>
  );

  // The row around it is the switch.
  if (others['aria-hidden']) return <View style={[styles.control, style]}>{picture}</View>;
  return (
    <Pressable
      {...others}
      disabled={disabled}
      onPress={toggle}
      {...(!disabled && onKeys({ ' ': toggle }))}
      style={[styles.control, style]}
    >
      <TouchArea reach={9} />
      {picture}
    </Pressable>
  );
}

const styles = StyleSheet.create({
  control: { width: 44, height: 26, justifyContent: 'center' },
  track: { height: 16, marginHorizontal: 3, borderRadius: 8 },
  thumb: {
    position: 'absolute',
    width: 22,
    height: 22,
    borderRadius: 11,
    boxShadow: '0 1px 3px rgba(0,0,0,0.4)',
  },
  on: { transform: [{ translateX: 22 }] },
});
