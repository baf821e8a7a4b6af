import type { ViewStyle } from 'react-native';
import { isWeb } from '@/platform/device';

/** The style of what follows a finger to the side: a browser keeps only the scrolling up and down. */
export const draggedSideways = isWeb && ({ touchAction: 'pan-y', userSelect: 'none' } as ViewStyle);
