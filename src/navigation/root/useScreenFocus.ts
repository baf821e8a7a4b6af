import type { RefObject } from 'react';
import type { View } from 'react-native';

/** Phones have no page to name, and their screens say themselves where a screen reader starts. */
export function useScreenFocus(_screen: RefObject<View | null>, _isOpen: boolean): void {}
