import type { RefObject } from 'react';
import type { ViewInstance } from 'react-native';

/** Phones have no page to name, and their screens say themselves where a screen reader starts. */
export function useScreenFocus(_screen: RefObject<ViewInstance | null>, _isOpen: boolean): void {}
