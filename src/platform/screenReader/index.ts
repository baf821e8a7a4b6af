import { AccessibilityInfo } from 'react-native';
import { place } from './place';
import type { ScreenReader } from './types';

export const screenReader: ScreenReader = {
  isRunning: () => AccessibilityInfo.isScreenReaderEnabled().catch(() => false),
  onChange: (listener) => {
    const subscription = AccessibilityInfo.addEventListener('screenReaderChanged', listener);
    return () => subscription.remove();
  },
  focus: ({ current }) => {
    if (!current) return;
    place.note(current);
    AccessibilityInfo.sendAccessibilityEvent(current, 'focus');
  },
  announce: (text, options = {}) => AccessibilityInfo.announceForAccessibilityWithOptions(text, options),
};
