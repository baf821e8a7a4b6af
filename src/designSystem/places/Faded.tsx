import type { PropsWithChildren } from 'react';
import { type StyleProp, View, type ViewStyle } from 'react-native';
import { isWeb } from '@/platform/device';

type FadedProps = PropsWithChildren<{
  height: number;
  /** Hexadecimal, with three or six digits; anything else counts as black. */
  color?: string;
  /** "up" grows stronger towards the bottom edge, where it lies; "down" starts strong at the top. */
  direction?: 'up' | 'down';
  style?: StyleProp<ViewStyle>;
}>;

function sixDigits(color: string): string {
  const [, digits = '000000'] = /^#?([\da-f]{6}|[\da-f]{3})$/i.exec(color) ?? [];
  return digits.length === 3 ? digits.replace(/./g, '$&$&') : digits;
}

/** Lets content fade into a colour at one edge. */
export function Faded({ height, color = '#000000', direction = 'up', style, children }: FadedProps) {
  const hex = `#${sixDigits(color)}`;
  const gradient = `linear-gradient(to ${direction === 'up' ? 'bottom' : 'top'}, ${hex}00, ${hex}ff)`;
  const band: ViewStyle = {
    position: 'absolute',
    left: 0,
    right: 0,
    height,
    [direction === 'up' ? 'bottom' : 'top']: 0,
    [isWeb ? 'backgroundImage' : 'experimental_backgroundImage']: gradient,
  };
  return (
    <View style={style}>
      <View style={band} pointerEvents="none" />
      {children}
    </View>
  );
}
