import type { ViewProps } from 'react-native';
import { isWeb } from '@/platform/device';

/** Makes what surrounds a slider one control for a phone's screen reader. The browser's slider speaks for itself. */
export const adjustable = (spoken: ViewProps): ViewProps =>
  isWeb ? {} : { accessible: true, accessibilityRole: 'adjustable', ...spoken };
