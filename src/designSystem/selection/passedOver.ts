import type { AccessibilityProps } from 'react-native';

/**
 * A control in a row that is read out as a whole is hidden from screen readers by the phone's own flags.
 * Browsers know neither, and there the control must also leave the keyboard's way: a press is the row's.
 */
export const passedOver = ({ importantForAccessibility, accessibilityElementsHidden }: AccessibilityProps) =>
  accessibilityElementsHidden || importantForAccessibility?.startsWith('no')
    ? ({ 'aria-hidden': true, tabIndex: -1, inert: true } as const)
    : {};
